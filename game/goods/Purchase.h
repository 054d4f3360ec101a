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

    foundation::BigInteger Missing() const;  // 0: the player has enough
};

// One thing that the player can have for what he owns. The button that sells it, its hint and the deal itself ask the
// same WhyNot.
class Purchase {
public:
    std::vector<Price> prices;
    std::string refusal;  // why he cannot have it at any price; empty: he can
    std::function<void()> grant;
    std::function<bool()> isOffered = [] { return true; };  // still, when he has thought about it

    std::string WhyNot() const;  // a finished text; empty: nothing is in the way
    bool Buy() const;            // checks, pays, grants, and saves all of it at once; false: WhyNot tells
};

}  // namespace game
