#pragma once

#include <map>
#include <utility>

#include "engine/base/Allowance.h"
#include "game/common/Singleton.h"

namespace game {
class EffectModel;
class MapObject;

// What the army of another device can have done to the objects of this one, by where it can have been. So nobody wins
// by claiming blows that nobody struck.
class DamageAllowance : public Singleton<DamageAllowance> {
public:
    void Begin();  // a new battle

    // False: it is more than his army can do, or nobody is near.
    bool Take(int device, const MapObject& target, float damage);
    bool Take(const MapObject& attacker, const MapObject& target, const EffectModel& ability);

private:
    static float StrengthAt(int device, const MapObject& target);

    struct Blows {
        engine::Allowance damage;
        float strength = 0;
        double reckoned = 0;  // game time
    };
    std::map<std::pair<int, int>, Blows> struck;  // by who strikes, and the target's number
    std::map<int, engine::Allowance> abilities;   // by the attacker's number
};

}  // namespace game
