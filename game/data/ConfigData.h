#pragma once

#include <cstdint>
#include <vector>

namespace engine {
class Archive;
}

namespace game {

// Opening chests before their time.
class SpeedUpChest {
public:
    void Describe(engine::Archive& archive);

    std::int64_t PriceForPartTimeWood = 0;  // crystals for each part of the time left
    std::int64_t PriceForPartTimeSilver = 0;
    std::int64_t PriceForPartTimeGold = 0;
    std::int64_t AdsTimeSpeed = 0;  // seconds that one ad saves
    std::int64_t SubTimeSpeed = 0;  // and the subscription
    std::int64_t AdsCount = 0;      // ads in a row
    std::int64_t AdsCooldown = 0;   // seconds until there are some again
};

class CraftGold {
public:
    void Describe(engine::Archive& archive);

    std::int64_t PriceUpgradeCraft = 0;
    std::int64_t GoldInTime = 0;  // in one step
    std::int64_t Capacity = 0;
};

// The mine that works while the game is closed.
class OfflineGold {
public:
    void Describe(engine::Archive& archive);

    std::int64_t TimeCraft = 0;              // seconds of one step
    std::vector<game::CraftGold> CraftGold;  // by its level
};

// Single numbers. Times are in seconds.
class Data {
public:
    void Describe(engine::Archive& archive);

    std::int64_t CastleCraft = 0;  // gold that a castle makes in one step
    std::int64_t GoldPerKill = 0;
    std::int64_t MaxTutorialLevel = 0;
    std::int64_t MenuChestSlots = 0;
    double ScaleForRepeatCard = 0;  // what counts of cards that a chest gives once more
    std::int64_t TimeDailyChest = 0;
    std::int64_t TimeAdsChest = 0;
    std::int64_t TimeSubChest = 0;
    std::int64_t TimeRestartGame = 0;  // in the background; then the game begins anew
    std::int64_t TimeConnectPvpPlayers = 0;
    std::int64_t CountWatchedAds = 0;          // that fill the chest for ads
    std::int64_t MinDistanceReturnAttack = 0;  // map units: nearer attackers are answered
    double SuddenPercentDecrementHp = 0;       // share of a castle's hit points that sudden death takes each second
    std::int64_t TimeUpdateUnitSlot = 0;
    std::int64_t PriceUpdateUnitSlot = 0;  // crystals
    game::SpeedUpChest SpeedUpChest;
    std::int64_t TimeLoseGameWhenPauseApp = 0;
    std::int64_t TimeLoseGameWhenPauseAppPvp = 0;
    std::int64_t DeltaRatingForBot = 0;
    std::int64_t MaxCountLeaderList = 0;
    double AttackedUnitVisionRadius = 0;
    std::vector<std::int64_t> OrderBotUpgradeId;  // what an opponent buys first
    game::OfflineGold OfflineGold;
    int ClanRequestGold = 0;
    int ClanRequestCrystal = 0;
    std::vector<int> DisableClanResource;  // that nobody can ask his clan for
    int NetralMinLevel = 0;                // of an opponent's units, below and above the average
    int NetralMaxLevel = 0;
};

}  // namespace game
