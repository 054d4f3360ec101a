#include "game/units/HpMapObject.h"

#include <algorithm>

#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "game/units/LevelBadge.h"

namespace game {

using engine::Box;
using engine::Vec2;

namespace {

constexpr float mostParts = 6;           // more could not be told apart
constexpr float dividerOfFill = 0.031f;  // what one line takes of it

}  // namespace

void HpMapObject::Describe(engine::Archive& archive) {
    Drawable::Describe(archive);
    archive("frame", frame)("filling", filling)("divider", divider)("size", size)("fillSize", fillSize)(
        "fillColor", fillColor)("enemyColor", enemyColor)("perDivide", perDivide)("levelBlock", levelBlock);
}

void HpMapObject::SetFill(float next) {
    fill = std::clamp(next, 0.0f, 1.0f);
    picture.clear();
}

void HpMapObject::CreateDividers(float hp) {
    if (perDivide > 0)
        parts = static_cast<int>(std::clamp(hp / perDivide, 1.0f, mostParts));
    picture.clear();
}

void HpMapObject::SetLevelUpgradeUnit(int level) {
    if (level < 0 || !levelBlock)
        return;
    levelBlock->SetLevel(level + 1);
    levelBlock->Owner()->SetActive(true);
}

void HpMapObject::SetEnemyColor() {
    fillColor = enemyColor;
    picture.clear();
}

void HpMapObject::Build(std::vector<engine::Mesh>& out) const {
    const auto add = [&out](const engine::Sprite& sprite, const Box& area, const engine::Color& tint, float share) {
        if (out.empty() || out.back().texture != sprite.texture)
            out.push_back({sprite.texture, {}, {}});
        if (share == 1) {
            sprite.AddTo(out.back(), area, tint, 1 / sprite.pixelsPerUnit);
            return;
        }
        Box part = sprite.Uv();
        part.size.x *= share;
        out.back().AddQuad(Box{area.min, area.size * Vec2{share, 1}}, part, tint);
    };
    const Box inside{fillSize * -0.5f, fillSize};
    if (frame)
        add(*frame, Bounds(), {}, 1);
    if (filling)
        add(*filling, inside, fillColor, fill);
    const Vec2 line{fillSize.x * dividerOfFill, fillSize.y};
    for (int i = 1; i < parts && divider; ++i) {
        const float x = inside.min.x + fillSize.x * static_cast<float>(i) / static_cast<float>(parts);
        add(*divider, {{x - line.x / 2, inside.min.y}, line}, {}, 1);
    }
}

void HpMapObject::DrawOn(engine::Painter& painter, const engine::Placement& placement) const {
    if (picture.empty())
        Build(picture);
    DrawAll(picture, painter, placement);
}

}  // namespace game
