/*
 * Sets a rect's width, height or both to what its content wants. `Apply` handles one axis at a
 * time, and `Around` supplies the parent's size as a lower limit.
 */
#include "engine/canvas/SizeFitter.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/Extent.h"
#include "engine/canvas/UiRect.h"

namespace engine {

void SizeFitter::Describe(Archive& archive) { archive("width", width)("height", height)("fillsParent", fillsParent); }

void SizeFitter::Join(UiParts& parts) {
    if (!parts.fitter)
        parts.fitter = this;
}

Vec2 SizeFitter::Around() const {
    const UiRect* parent = fillsParent ? Rect()->Parent() : nullptr;
    return parent ? parent->Size() : Vec2();
}

void SizeFitter::Apply(UiRect& rect, int axis) const {
    const Fit fit = axis == 0 ? width : height;
    if (fit == Fit::None)
        return;
    const Extent wanted = Wanted(rect, axis);
    const Vec2 around = Around();
    // With `fillsParent`, content that wants 80 in a parent of 200 gets 200, while content that
    // wants 300 keeps 300.
    const float length = std::max(fit == Fit::Min ? wanted.min : wanted.preferred, axis == 0 ? around.x : around.y);
    const Vec2 size = rect.Size();
    rect.SetSize(axis == 0 ? Vec2{length, size.y} : Vec2{size.x, length});
}

bool SizeFitter::AsksForLayout() {
    // Includes the parent's size, so that resizing the parent also asks for a new layout when
    // `fillsParent` is set.
    const std::tuple now(width, height, Around());
    return std::exchange(seen, now) != now;
}

}  // namespace engine
