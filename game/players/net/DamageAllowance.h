#pragma once

#include <map>
#include <utility>
#include <vector>

#include "engine/base/Numbers.h"
#include "game/common/Singleton.h"
#include "game/players/net/Allowance.h"

namespace game {
class EffectModel;
class MapObject;

// What the army of another device can have done to the objects of this one, by what is seen of it here. So nobody wins
// by claiming blows that nobody struck.
class DamageAllowance : public Singleton<DamageAllowance> {
public:
    void Begin();  // a new battle

    // False: it is more than his army can do, or nobody is near.
    bool Take(int device, const MapObject& target, float damage);
    bool Take(const MapObject& attacker, const MapObject& target, const EffectModel& ability);
    void Remember(const MapObject& attacker);  // he ends here, and perhaps struck once more where he is played

private:
    struct Place {
        engine::Vec2 at;
        float reach = 0, strength = 0;  // hit points that he takes in a second
        int device = 0;
        double since = 0;  // game time
    };
    static Place PlaceOf(const MapObject& attacker);
    static bool Reaches(const Place& attacker, const MapObject& target);
    float StrengthAt(int device, const MapObject& target) const;

    struct Blows {
        Allowance damage;
        float strength = 0;
        double reckoned = 0;  // game time
    };
    std::map<std::pair<int, int>, Blows> struck;  // by who strikes, and the target's number
    std::map<int, Allowance> abilities;           // by the attacker's number
    std::vector<Place> fallen;                    // who may have struck before his end
};

}  // namespace game
