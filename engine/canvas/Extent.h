#pragma once

namespace engine {

class UiRect;

struct Extent {
    float min = 0, preferred = 0, flexible = 0;
};

// Returns how much width (axis 0) or height (axis 1) an element asks for. Values that its LayoutItem doesn't set come
// from its image, text or layout group.
Extent Wanted(const UiRect& rect, int axis);
void RebuildNow(UiRect& rect);  // updates the layout of this subtree at once

}  // namespace engine
