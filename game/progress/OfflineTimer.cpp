#include "game/progress/OfflineTimer.h"

#include <limits>
#include <utility>

#include "framework/core/TimeModule.h"
#include "game/progress/Saves.h"

namespace game {

using framework::TimeModule;

namespace {
constexpr std::int64_t none = std::numeric_limits<std::int64_t>::min();
}

OfflineTimer::OfflineTimer(std::string saveKey, std::int64_t seconds) : saveKey(std::move(saveKey)), time(seconds) {}

void OfflineTimer::SaveTime() {
    if (GetElapsedTime() == 0)
        Saves::Get().PutLong(saveKey, TimeModule::TotalTime() + time);
}

std::int64_t OfflineTimer::GetElapsedTime() {
    const std::int64_t end = Saves::Get().GetLong(saveKey, none), now = TimeModule::TotalTime();
    if (end > now)
        return end - now;
    if (end != none)  // older saves contain -1 instead of `none`
        Saves::Get().PutLong(saveKey, none);
    return 0;
}

}  // namespace game
