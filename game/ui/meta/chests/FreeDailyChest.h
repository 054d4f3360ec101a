/*
 * A MetaChest of type Bonus, which supplies only its refill time.
 */
#pragma once

#include "game/ui/meta/chests/MetaChest.h"

namespace game {

class FreeDailyChest : public MetaChest {
public:
    FreeDailyChest() : MetaChest(ArenaChestCycle::Bonus) {}

protected:
    std::int64_t TimeOpen() const override;
};

}  // namespace game
