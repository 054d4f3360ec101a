#pragma once

namespace engine {

class UiRect;

// What an element asks of a layout, along one axis.
struct Extent {
    float min = 0, preferred = 0, flexible = 0;
};

Extent Wanted(const UiRect& rect, int axis);  // its LayoutItem, else image, text or group; zeros when none
void RebuildNow(UiRect& rect);                // lays out this subtree inside the call

}  // namespace engine
