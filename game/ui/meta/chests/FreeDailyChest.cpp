/*
 * Takes the time to refill from TimeDailyChest in the configuration.
 */
#include "game/ui/meta/chests/FreeDailyChest.h"

#include "game/common/P.h"
#include "game/data/Config.h"

namespace game {

std::int64_t FreeDailyChest::TimeOpen() const { return P::Get().config->Data.TimeDailyChest; }

}  // namespace game
