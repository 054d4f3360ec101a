#pragma once

#include <cstddef>

#include "engine/base/Random.h"
#include "tests/framework/started/Published.h"

namespace game {

// What the makers might publish one night: odd, but castles_tools --publish has nothing against it.
class OddNumbers : public framework::Published {
public:
    explicit OddNumbers(engine::Random& dice);

private:
    bool IsAccepted() const;
};

}  // namespace game
