#include "game/units/HpMapObject.h"

#include <algorithm>

#include "engine/map/SpriteView.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "game/units/HpDividers.h"
#include "game/units/LevelBadge.h"

namespace game {

namespace {

constexpr float mostParts = 6;  // more could not be told apart

}  // namespace

void HpMapObject::Describe(engine::Archive& archive) {
    archive("fillHp", fillHp)("dividers", dividers)("levelBlock", levelBlock)("enemyColor", enemyColor)("perDivide",
                                                                                                        perDivide);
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
    if (level < 0 || !levelBlock)
        return;
    levelBlock->SetLevel(level + 1);
    levelBlock->Owner()->SetActive(level > 0);  // most are at the first one, and a crowd of ones tells nothing
}

void HpMapObject::SetEnemyColor() {
    if (fillHp)
        fillHp->color = enemyColor;
}

engine::Color HpMapObject::Color() const { return fillHp ? fillHp->color : engine::Color(); }

}  // namespace game
