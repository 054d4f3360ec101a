#pragma once

#include <map>

#include "game/common/Singleton.h"

namespace game {

// How much the army of another device can have done to the objects of this one, by what is seen of it here. So nobody
// wins by claiming blows that nobody struck.
class DamageAllowance : public Singleton<DamageAllowance> {
public:
    void Begin() { devices.clear(); }     // a new battle
    bool Take(int device, float damage);  // false: it is more than his army can do

private:
    struct Device {
        float left = 0, eachSecond = 0;
        double reckoned = -1;  // game time
    };

    static float StrengthOf(int device);  // hit points that it takes in a second

    std::map<int, Device> devices;
};

}  // namespace game
