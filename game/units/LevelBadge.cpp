#include "game/units/LevelBadge.h"

#include <string>
#include <utility>

#include "engine/text/GlyphPages.h"

namespace game {

namespace {

constexpr float sharpness = 2;  // pixels that a letter has for each unit of this object

}  // namespace

void LevelBadge::Describe(engine::Archive& archive) {
    Drawable::Describe(archive);
    archive("size", size)("style", style);
}

void LevelBadge::SetLevel(int next) {
    if (std::exchange(level, next) != next)
        picture.clear();
}

void LevelBadge::Build(std::vector<engine::Mesh>& out) const {
    const engine::TextLayout number = engine::LayOut(std::to_string(level), style, size);
    engine::GlyphPages::Get().Draw(number, style, {}, Bounds().min, sharpness, out);
}

void LevelBadge::DrawOn(engine::Painter& painter, const engine::Placement& placement) const {
    if (picture.empty())
        Build(picture);
    DrawAll(picture, painter, placement);
}

}  // namespace game
