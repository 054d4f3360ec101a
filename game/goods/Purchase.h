#pragma once

#include <functional>
#include <string>
#include <vector>

#include "foundation/BigInteger.h"

namespace game {
class Currency;

struct Price {
    Currency* money;
    foundation::BigInteger amount;

    foundation::BigInteger Missing() const;
};

// Something that the player can buy with money of the game. The button, its hint and the purchase itself all ask
// WhyNot.
class Purchase {
public:
    std::vector<Price> prices;
    std::string refusal;  // why it can't be bought at any price; empty if it can
    std::function<void()> grant;
    // Asked when the player buys: false if the offer has ended meanwhile.
    std::function<bool()> isOffered = [] { return true; };

    std::string WhyNot() const;
    // Checks, pays, calls grant and saves; returns false if WhyNot has a reason or the offer has ended.
    bool Buy() const;
};

}  // namespace game
