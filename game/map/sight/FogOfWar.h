#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace game {
class MapObject;
class PlayerController;
class PlayerSight;

// Hides from the player at this device what his objects don't see: units as soon as they are out of sight, buildings
// until he has seen their place once.
class FogOfWar : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnLateUpdate() override;

    void Fit(engine::Vec2 sizeMap);
    bool InViewArea(const PlayerController& player, engine::Vec2 checkPoint) const;  // true: seen now or earlier
    bool IsSeen(const MapObject& object) const;  // true if the object is shown to the player at this device
    const PlayerSight* Sight() const { return playerSight.Get(); }

private:
    void HideUnseen() const;

    engine::Ref<PlayerSight> playerSight, cpuSight;
    unsigned seenVersion = 0;
};

}  // namespace game
