#pragma once

#include <algorithm>
#include <optional>

namespace engine {

// How much somebody may do: so much each second, and at once whatever he has saved up. A new one is full. The caller
// tells the time, in seconds of a clock of his own.
class Allowance {
public:
    struct Rate {
        double eachSecond = 0, atOnce = 0;
    };

    double Left(Rate rate, double now) const {
        return reckoned ? std::min(rate.atOnce, left + (now - *reckoned) * rate.eachSecond) : rate.atOnce;
    }
    void Charge(double amount, Rate rate, double now) {  // may leave a debt
        left = Left(rate, now) - amount;
        reckoned = now;
    }
    bool Take(double amount, Rate rate, double now) {  // false: so much isn't left, and nothing is taken
        const bool isLeft = amount <= Left(rate, now);
        Charge(isLeft ? amount : 0, rate, now);
        return isLeft;
    }

private:
    double left = 0;
    std::optional<double> reckoned;
};

}  // namespace engine
