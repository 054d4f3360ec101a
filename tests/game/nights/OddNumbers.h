#pragma once

#include <cstddef>

#include "engine/base/Random.h"
#include "tests/framework/started/Published.h"

namespace game {

// Numbers that somebody might publish one night: odd, but accepted by castles_tools --publish.
class OddNumbers : public framework::Published {
public:
    explicit OddNumbers(engine::Random& dice);

private:
    bool IsAccepted() const;
};

}  // namespace game
