#pragma once

#include <algorithm>
#include <optional>

namespace engine {

// Limits how much somebody can do: `eachSecond` on average, and up to `atOnce` if it was saved up. A new allowance is
// full. The caller gives the time, in seconds of any clock.
class Allowance {
public:
    struct Rate {
        double eachSecond = 0, atOnce = 0;
    };

    double Left(Rate rate, double now) const {
        return reckoned ? std::min(rate.atOnce, left + (now - *reckoned) * rate.eachSecond) : rate.atOnce;
    }
    void Charge(double amount, Rate rate, double now) {  // the amount left may fall below 0
        left = Left(rate, now) - amount;
        reckoned = now;
    }
    bool Take(double amount, Rate rate, double now) {
        const bool isLeft = amount <= Left(rate, now);
        Charge(isLeft ? amount : 0, rate, now);
        return isLeft;
    }

private:
    double left = 0;
    std::optional<double> reckoned;
};

}  // namespace engine
