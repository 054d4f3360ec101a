#include "engine/canvas/SizeFitter.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Extent.h"
#include "engine/canvas/UiRect.h"

namespace engine {

void SizeFitter::Describe(Archive& archive) { archive("width", width)("height", height); }

void SizeFitter::Join(UiParts& parts) {
    if (!parts.fitter)
        parts.fitter = this;
}

void SizeFitter::Apply(UiRect& rect, int axis) const {
    const Fit fit = axis == 0 ? width : height;
    if (fit == Fit::None)
        return;
    const Extent wanted = Wanted(rect, axis);
    const float length = fit == Fit::Min ? wanted.min : wanted.preferred;
    const Vec2 size = rect.Size();
    rect.SetSize(axis == 0 ? Vec2{length, size.y} : Vec2{size.x, length});
}

bool SizeFitter::AsksForLayout() {
    const std::tuple<Fit, Fit> now(width, height);
    if (now == seen)
        return false;
    seen = now;
    return true;
}

}  // namespace engine
