#include "game/units/HpMapObject.h"

#include <algorithm>
#include <string>

#include "engine/objects/Pick.h"

namespace game {

using engine::Box;
using engine::Vec2;

namespace {

constexpr float mostParts = 6;           // nobody could tell more parts apart
constexpr float dividerOfFill = 0.031f;  // the width of a divider, as a share of the filling
constexpr float digitsApart = 0.75f;     // from digit to digit, as a share of their width, so that their outlines touch

void Add(std::vector<engine::Mesh>& out, const engine::Sprite& sprite, const Box& area, const engine::Color& tint = {},
         float share = 1) {
    if (out.empty() || out.back().texture != sprite.texture)
        out.push_back({sprite.texture, {}, {}});
    if (share == 1) {
        sprite.AddTo(out.back(), area, tint, 1 / sprite.pixelsPerUnit);
        return;
    }
    Box part = sprite.Uv();
    part.size.x *= share;
    out.back().AddQuad(Box{area.min, area.size * Vec2{share, 1}}, part, tint);
}

}  // namespace

void HpMapObject::Describe(engine::Archive& archive) {
    Drawable::Describe(archive);
    archive("frame", frame)("filling", filling)("divider", divider)("size", size)("fillSize", fillSize)(
        "fillColor", fillColor)("enemyColor", enemyColor)("perDivide", perDivide)("levelBlock", levelBlock);
}

Box HpMapObject::Bounds() const { return level > 0 ? Around(Whole(), levelBlock.Area()) : Whole(); }

void HpMapObject::SetFill(float next) {
    fill = std::clamp(next, 0.0f, 1.0f);
    isPictureOld = true;
}

void HpMapObject::CreateDividers(float hp) {
    if (perDivide > 0)
        parts = static_cast<int>(std::clamp(hp / perDivide, 1.0f, mostParts));
    isPictureOld = true;
}

void HpMapObject::SetLevelUpgradeUnit(int next) {
    if (next < 0)
        return;
    level = next + 1;
    isPictureOld = true;
}

void HpMapObject::SetEnemyColor() {
    fillColor = enemyColor;
    isPictureOld = true;
}

void HpMapObject::Build(std::vector<engine::Mesh>& out) const {
    const Box inside{fillSize * -0.5f, fillSize};
    if (frame)
        Add(out, *frame, Whole());
    if (filling)
        Add(out, *filling, inside, fillColor, fill);
    const Vec2 line{fillSize.x * dividerOfFill, fillSize.y};
    for (int i = 1; i < parts && divider; ++i) {
        const float x = inside.min.x + fillSize.x * static_cast<float>(i) / static_cast<float>(parts);
        Add(out, *divider, {{x - line.x / 2, inside.min.y}, line});
    }
    if (level > 0)
        AddLevel(out);
}

void HpMapObject::AddLevel(std::vector<engine::Mesh>& out) const {
    const auto& [badge, digits, place, whole] = levelBlock;
    if (!badge || digits.size() < 10)
        return;
    Add(out, *badge, levelBlock.Area());
    const std::string number = std::to_string(level);
    const Vec2 size = digits[0]->size * (whole.x / badge->size.x);
    const float apart = size.x * digitsApart;
    Vec2 at = place - size / 2 - Vec2{apart * static_cast<float>(number.size() - 1) / 2, 0};
    for (const char digit : number) {
        Add(out, *digits[digit - '0'], {at, size});
        at.x += apart;
    }
}

void HpMapObject::DrawOn(engine::Painter& painter, const engine::Placement& placement) const {
    if (isPictureOld) {
        // Every blow changes a bar, so the memory of its mesh is kept.
        if (picture.size() == 1)
            picture[0].corners.clear();
        else
            picture.clear();
        Build(picture);
        isPictureOld = false;
    }
    DrawAll(picture, painter, placement);
}

}  // namespace game
