#include "game/units/HpDividers.h"

#include "engine/picture/Painter.h"
#include "engine/picture/Sprite.h"

namespace game {

namespace {

constexpr float widthOfBar = 0.031f;  // what one line takes of it

}  // namespace

void HpDividers::Describe(engine::Archive& archive) {
    Drawable::Describe(archive);
    archive("sprite", sprite)("parts", parts)("bar", bar);
}

engine::Box HpDividers::Bounds() const { return parts > 1 ? engine::Box{bar * -0.5f, bar} : engine::Box(); }

const engine::Mesh& HpDividers::Lines() const {
    lines.corners.clear();
    if (!sprite)
        return lines;
    lines.texture = sprite->texture;
    const engine::Vec2 line{bar.x * widthOfBar, bar.y};
    for (int i = 1; i < parts; ++i) {
        const float x = bar.x * (static_cast<float>(i) / static_cast<float>(parts) - 0.5f);
        sprite->AddTo(lines, {{x - line.x / 2, -line.y / 2}, line}, {}, 1 / sprite->pixelsPerUnit);
    }
    return lines;
}

void HpDividers::Build(std::vector<engine::Mesh>& out) const { out.push_back(Lines()); }

void HpDividers::DrawOn(engine::Painter& painter, const engine::Placement& placement) const {
    engine::Placement tinted = placement;
    tinted.tint = placement.tint * color;
    painter.Draw(Lines(), material.get(), tinted);
}

}  // namespace game
