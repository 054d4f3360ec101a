#pragma once

#include "game/units/MapObject.h"

namespace engine {
class Switches;
}

namespace game {

// The flag to which a player's new units go first. The player can only see and drag it while he has chosen it in the
// ToSpawnPanel.
class SpawnPoint : public MapObject {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

    void OnDropped() override { CheckInMovedPlace(); }

protected:
    void OnInitComplete() override;

private:
    void CheckInMovedPlace();
    engine::Task<> Settle();
    bool IsGood(engine::Vec2 place) const;

    engine::Ref<engine::Object> icon;
    engine::Ref<engine::Switches> animator;  // has the switch "IsShow"; if data sets none: this object's own
    float checkAroundRadius = 2;
    engine::TaskHandle settling;
};

}  // namespace game
