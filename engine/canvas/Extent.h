#pragma once

namespace engine {

class UiRect;

struct Extent {
    float min = 0, preferred = 0, flexible = 0;
};

// The size comes from the element's LayoutItem, or else from its image, text or layout group.
Extent Wanted(const UiRect& rect, int axis);
void RebuildNow(UiRect& rect);  // updates the layout of this subtree at once

}  // namespace engine
