#include "game/units/HpMapObject.h"

#include <algorithm>
#include <string>

#include "engine/canvas/Text.h"
#include "engine/map/SpriteView.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "game/units/HpDividers.h"

namespace game {

namespace {

constexpr float mostParts = 6;  // more could not be told apart

}  // namespace

void HpMapObject::Describe(engine::Archive& archive) {
    archive("fillHp", fillHp)("dividers", dividers)("levelBlock", levelBlock)("levelUnitText", levelUnitText)(
        "enemyColor", enemyColor)("defaultFillWidth", defaultFillWidth)("perDivide", perDivide);
}

void HpMapObject::OnStart() {
    if (!levelBlock || !fillHp || defaultFillWidth <= 0)
        return;
    const float size = fillHp->Bounds().size.x / defaultFillWidth;
    engine::Vec3 place = levelBlock->LocalPosition();
    place.x *= size;
    levelBlock->SetLocalPosition(place);
    levelBlock->SetLocalScale(levelBlock->LocalScale() * size);
}

void HpMapObject::SetFill(float fill) {
    if (fillHp)
        fillHp->fill = fill;
}

void HpMapObject::CreateDividers(float hp) {
    if (!dividers || !fillHp || perDivide <= 0)
        return;
    dividers->bar = fillHp->Bounds().size;
    dividers->parts = static_cast<int>(std::clamp(hp / perDivide, 1.0f, mostParts));
}

void HpMapObject::SetLevelUpgradeUnit(int level) {
    if (level < 0)
        return;
    if (levelUnitText)
        levelUnitText->text = std::to_string(level + 1);
    if (levelBlock)
        levelBlock->SetActive(true);
}

void HpMapObject::SetEnemyColor() {
    if (fillHp)
        fillHp->color = enemyColor;
}

engine::Color HpMapObject::Color() const { return fillHp ? fillHp->color : engine::Color(); }

}  // namespace game
