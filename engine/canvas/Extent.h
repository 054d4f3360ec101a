#pragma once

namespace engine {

class UiRect;

// The size that an element requests from a layout, along one axis.
struct Extent {
    float min = 0, preferred = 0, flexible = 0;
};

// Returns the size that the element requests: from its LayoutItem, or else from its image, text or layout group; zeros
// if it has none.
Extent Wanted(const UiRect& rect, int axis);
void RebuildNow(UiRect& rect);  // updates the layout of this subtree at once

}  // namespace engine
