#include "game/goods/chests/ChestSpeedUps.h"

#include <algorithm>

#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/goods/chests/MenuChests.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/progress/Saves.h"

namespace game::ChestSpeedUps {

namespace {

constexpr const char* usedKey = "count_ads_speedup";
constexpr const char* pauseBeganKey = "cooldown_ads_speedup";

const SpeedUpChest& Rules() { return P::Get().config->Data.SpeedUpChest; }

}  // namespace

std::int64_t Seconds() { return ShopUtil::Get().Subscribed() ? Rules().SubTimeSpeed : Rules().AdsTimeSpeed; }

int Most() { return ShopUtil::Get().Subscribed() ? 1 : static_cast<int>(Rules().AdsCount); }

int Used() { return std::clamp(Saves::Get().GetInt(usedKey), 0, Most()); }

std::int64_t PauseLeft() {
    const std::int64_t begin = Saves::Get().GetLong(pauseBeganKey);
    if (begin < 1)
        return 0;
    return std::clamp<std::int64_t>(begin + Rules().AdsCooldown - P::Get().GetTimeSeconds(), 0, Rules().AdsCooldown);
}

void Use(int place) {
    if (PauseLeft() > 0 || MenuChests::Opening() != place)  // the chest may have opened while the ad was playing
        return;
    const int used = Used() + 1;
    const bool isLast = used >= Most();
    Saves::Get().PutInt(usedKey, isLast ? 0 : used);
    Saves::Get().PutLong(pauseBeganKey, isLast ? P::Get().GetTimeSeconds() : 0);
    MenuChests::SpeedUpTimer(place, Seconds());
    Saves::Get().Save();
}

void ResetAllTimers() {
    Saves::Get().PutInt(usedKey, 0);
    Saves::Get().PutLong(pauseBeganKey, 0);
    Saves::Get().Save();
}

}  // namespace game::ChestSpeedUps
