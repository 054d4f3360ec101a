#pragma once

#include <map>
#include <utility>

#include "engine/base/Allowance.h"
#include "game/common/Singleton.h"

namespace game {
class EffectModel;
class MapObject;

// Checks the damage that another device reports: no more than its army can do from where it may be. Otherwise a player
// could win by reporting hits that never happened.
class DamageAllowance : public Singleton<DamageAllowance> {
public:
    void Begin();

    // Returns false if the device's army can't have done this damage, or the attacker can't have used this ability.
    bool Take(int device, const MapObject& target, float damage);
    bool Take(const MapObject& attacker, const MapObject& target, const EffectModel& ability);

private:
    static float StrengthAt(int device, const MapObject& target);

    struct Blows {
        engine::Allowance damage;
        float strength = 0;
        double reckoned = 0;  // game time when `strength` was last updated
    };
    // The damage to each object: by the attacking device and the target's spawnId.
    std::map<std::pair<int, int>, Blows> struck;
    std::map<int, engine::Allowance> abilities;  // how often each unit may use abilities: by the attacker's spawnId
};

}  // namespace game
