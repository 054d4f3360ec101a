#include "engine/canvas/AspectFitter.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"

namespace engine {

void AspectFitter::Describe(Archive& archive) { archive("mode", mode)("ratio", ratio); }

void AspectFitter::Join(UiParts& parts) {
    if (!parts.aspect)
        parts.aspect = this;
}

void AspectFitter::Apply(UiRect& rect) const {
    const float share = ratio > 0.001f ? ratio : 0.001f;
    const Vec2 size = rect.Size();
    if (mode == Mode::WidthRules) {
        rect.SetSize({size.x, size.x / share});
        return;
    }
    if (mode == Mode::HeightRules) {
        rect.SetSize({size.y * share, size.y});
        return;
    }
    const UiRect* parent = rect.Parent();
    if (!parent)
        return;
    rect.anchorMin = {0, 0};
    rect.anchorMax = {1, 1};
    rect.position = {0, 0};
    const Vec2 space = parent->Size();
    const bool fullWidth = (space.x < space.y * share) == (mode == Mode::Inside);
    rect.SetSize(fullWidth ? Vec2{space.x, space.x / share} : Vec2{space.y * share, space.y});
}

bool AspectFitter::AsksForLayout() {
    const std::tuple<Mode, float> now(mode, ratio);
    return std::exchange(seen, now) != now;
}

}  // namespace engine
