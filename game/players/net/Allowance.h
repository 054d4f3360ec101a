#pragma once

#include <algorithm>

#include "engine/core/Clock.h"

namespace game {

// What may come now and then, and sometimes in bursts, but not without end.
class Allowance {
public:
    // False: it is more than `eachSecond` gives, also when `atOnce` has been saved up.
    bool Take(float amount, float eachSecond, float atOnce) {
        if (amount > Left(eachSecond, atOnce))
            return false;
        left -= amount;
        return true;
    }
    float Left(float eachSecond, float atOnce) {
        const double now = engine::Clock::Get().RealTime();
        left = reckoned < 0 ? atOnce : std::min(left + static_cast<float>(now - reckoned) * eachSecond, atOnce);
        reckoned = now;
        return left;
    }

private:
    float left = 0;
    double reckoned = -1;  // real time: the others play on while this device stands still
};

}  // namespace game
