#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class SpriteView;
}  // namespace engine

namespace game {
class HpDividers;
class LevelBadge;

// The bar over a map object that shows how much it can still take.
class HpMapObject : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetFill(float fill);             // the share that is left
    void CreateDividers(float hp);        // one for each `perDivide` points, as far as they fit
    void SetLevelUpgradeUnit(int level);  // from 0 on; below 0 nothing changes
    void SetEnemyColor();
    engine::Color Color() const;  // of its filling, and of the damage numbers

private:
    engine::Ref<engine::SpriteView> fillHp;
    engine::Ref<HpDividers> dividers;    // none: it has no lines
    engine::Ref<LevelBadge> levelBlock;  // hidden until a level is set
    engine::Color enemyColor;
    float perDivide = 25;
};

}  // namespace game
