#include "game/units/HpDividers.h"

#include "engine/picture/Mesh.h"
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

void HpDividers::Build(std::vector<engine::Mesh>& out) const {
    if (!sprite)
        return;
    engine::Mesh lines;
    lines.texture = sprite->texture;
    const engine::Vec2 line{bar.x * widthOfBar, bar.y};
    for (int i = 1; i < parts; ++i) {
        const float x = bar.x * (static_cast<float>(i) / static_cast<float>(parts) - 0.5f);
        sprite->AddTo(lines, {{x - line.x / 2, -line.y / 2}, line}, {}, 1 / sprite->pixelsPerUnit);
    }
    out.push_back(std::move(lines));
}

}  // namespace game
