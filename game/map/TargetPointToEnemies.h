#pragma once

#include "game/units/MapObject.h"

namespace engine {
class SpriteView;
}

namespace game {

// A place that the enemies of its owner must reach. When one of their units is there, the place is destroyed.
class TargetPointToEnemies : public MapObject {
public:
    void Describe(engine::Archive& archive) override;

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;
    void SetHide(bool hide);

    bool IsDisable = false;  // true: units that reach the place don't destroy it yet
    engine::Event<> onReachUnit;

protected:
    void OnInitComplete() override;

private:
    engine::Task<> WaitForUnit();
    bool IsUnitNear(float radius) const;

    engine::Ref<engine::SpriteView> iconToWalk;
    engine::Ref<engine::Object> iconMiniMap;
};

}  // namespace game
