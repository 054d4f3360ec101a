#include "game/goods/chests/ChestTimer.h"

#include <algorithm>

#include "game/common/P.h"
#include "game/progress/Saves.h"

namespace game::ChestTimer {

std::int64_t Left(const std::string& key, std::int64_t whole) {
    Saves& saves = Saves::Get();
    const std::int64_t now = P::Get().GetTimeSeconds();
    if (saves.GetLong(key) > now + whole)
        saves.PutLong(key, now + whole);
    return std::max<std::int64_t>(0, saves.GetLong(key) - now);
}

}  // namespace game::ChestTimer
