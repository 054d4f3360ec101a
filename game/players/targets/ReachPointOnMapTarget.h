#pragma once

#include "engine/base/Event.h"
#include "game/players/targets/IEndTarget.h"

namespace game {
class TargetPointToEnemies;

// "reach_target:900001": one of the player's units must reach the point with this spawnId.
class ReachPointOnMapTarget : public IEndTarget {
public:
    void InitTarget(const MapController& map, const Params& param) override;
    void OnEnable() override;
    bool CheckConfirmTarget(const MapController& map, const Params& param) override { return isFindObjectNearby; }
    std::string NameTarget() const override;

protected:
    virtual void OnReach() {}

    engine::Ref<TargetPointToEnemies> pointTarget;

private:
    engine::Subscription reached;
    bool isFindObjectNearby = false;
};

}  // namespace game
