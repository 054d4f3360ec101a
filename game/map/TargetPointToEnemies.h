#pragma once

#include "game/units/MapObject.h"

namespace engine {
class SpriteView;
}

namespace game {

// A place that the other side has to reach: tells when the first of their units is there, and goes.
class TargetPointToEnemies : public MapObject {
public:
    void Describe(engine::Archive& archive) override;

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;
    void SetHide(bool hide);

    bool IsDisable = false;  // nobody can reach it now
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
