#pragma once

#include <cstdint>
#include <vector>

namespace engine {
class Archive;
}

namespace game {

class SpeedUpChest {
public:
    void Describe(engine::Archive& archive);

    std::int64_t PriceForPartTimeWood = 0;  // price in crystals for each ten minutes that a wooden chest still needs
    std::int64_t PriceForPartTimeSilver = 0;
    std::int64_t PriceForPartTimeGold = 0;
    std::int64_t AdsTimeSpeed = 0;  // seconds by which one ad shortens the wait
    std::int64_t SubTimeSpeed = 0;  // the same for subscribers, who need no ad
    std::int64_t AdsCount = 0;      // how many ads can be watched before the pause
    std::int64_t AdsCooldown = 0;   // length of the pause in seconds
};

class CraftGold {
public:
    void Describe(engine::Archive& archive);

    std::int64_t PriceUpgradeCraft = 0;
    std::int64_t GoldInTime = 0;  // gold that the mine produces in OfflineGold::TimeCraft
    std::int64_t Capacity = 0;
};

class OfflineGold {
public:
    void Describe(engine::Archive& archive);

    std::int64_t TimeCraft = 0;  // seconds in which the mine produces GoldInTime
    std::vector<game::CraftGold> CraftGold;
};

// Times are in seconds.
class Data {
public:
    void Describe(engine::Archive& archive);

    std::int64_t CastleCraft = 0;  // gold that each player gets every second of a battle
    std::int64_t GoldPerKill = 0;
    std::int64_t MaxTutorialLevel = 0;
    std::int64_t MenuChestSlots = 0;
    double ScaleForRepeatCard = 0;  // if one chest draws a card twice, the second gives this share of its cards
    std::int64_t TimeDailyChest = 0;
    std::int64_t TimeAdsChest = 0;
    std::int64_t TimeSubChest = 0;
    std::int64_t TimeRestartGame = 0;
    std::int64_t TimeConnectPvpPlayers = 0;
    std::int64_t CountWatchedAds = 0;          // how many ads the player must watch for the ads' chest
    std::int64_t MinDistanceReturnAttack = 0;  // map units; squads strike back at attackers within this distance
    // In sudden death, every castle loses this share of the castles' average hit points each second.
    double SuddenPercentDecrementHp = 0;
    std::int64_t TimeUpdateUnitSlot = 0;
    std::int64_t PriceUpdateUnitSlot = 0;  // crystals for getting other cards in the store at once
    game::SpeedUpChest SpeedUpChest;
    std::int64_t TimeLoseGameWhenPauseApp = 0;
    std::int64_t TimeLoseGameWhenPauseAppPvp = 0;
    std::int64_t DeltaRatingForBot = 0;
    std::int64_t MaxCountLeaderList = 0;
    double AttackedUnitVisionRadius = 0;
    std::vector<std::int64_t> OrderBotUpgradeId;
    game::OfflineGold OfflineGold;
    int ClanRequestGold = 0;
    int ClanRequestCrystal = 0;
    std::vector<int> DisableClanResource;
    int NetralMinLevel = 0;  // levels of the map's own units, relative to the player's best units
    int NetralMaxLevel = 0;
};

}  // namespace game
