#pragma once

#include <algorithm>

#include "engine/core/Clock.h"

namespace game {

// What may come now and then, and sometimes in bursts, but not without end.
class Allowance {
public:
    // False: it is more than `eachSecond` gives, also when `atOnce` has been saved up.
    bool Take(float amount, float eachSecond, float atOnce) {
        const double now = engine::Clock::Get().Time();
        left = reckoned < 0 ? atOnce : std::min(left + static_cast<float>(now - reckoned) * eachSecond, atOnce);
        reckoned = now;
        if (amount > left)
            return false;
        left -= amount;
        return true;
    }

private:
    float left = 0;
    double reckoned = -1;  // game time
};

}  // namespace game
