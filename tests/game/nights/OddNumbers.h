#pragma once

#include <cstddef>

#include "engine/base/Random.h"
#include "tests/framework/started/Published.h"

namespace game {

// Strange numbers that somebody might publish one night. castles_tools --publish accepts them.
class OddNumbers : public framework::Published {
public:
    explicit OddNumbers(engine::Random& dice);

private:
    bool IsAccepted() const;
};

}  // namespace game
