#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class SpriteView;
class Text;
}  // namespace engine

namespace game {
class HpDividers;

// The bar over a map object that shows how much it can still take.
class HpMapObject : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void SetFill(float fill);             // the share that is left
    void CreateDividers(float hp);        // one for each `perDivide` points, as far as they fit
    void SetLevelUpgradeUnit(int level);  // from 0 on; below 0 nothing changes
    void SetEnemyColor();
    engine::Color Color() const;  // of its filling, and of the damage numbers

private:
    engine::Ref<engine::SpriteView> fillHp;
    engine::Ref<HpDividers> dividers;  // none: it has no lines
    engine::Ref<engine::Object> levelBlock;
    engine::Ref<engine::Text> levelUnitText;
    engine::Color enemyColor;
    float defaultFillWidth = 0;  // of the filling for which the level's place was made; 0: of this one
    float perDivide = 25;
};

}  // namespace game
