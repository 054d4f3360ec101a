#pragma once

#include <cstdint>
#include <vector>

namespace engine {
class Archive;
}

namespace game {

class LockUpgrade {
public:
    void Describe(engine::Archive& archive);

    std::int64_t IdUpgrade = 0;
    std::int64_t MaxLevel = 0;
};

class CastleAgesModel {
public:
    void Describe(engine::Archive& archive);

    std::int64_t Id = 0;  // the first age is 0
    std::int64_t Hp = 0;
    std::int64_t PriceUpgrade = 0;  // battle gold that it costs to reach this age
    std::int64_t CoolDown = 0;      // seconds from paying for the next age until it is reached
    std::int64_t CountWorkers = 0;
    std::int64_t CountTowers = 0;
    std::int64_t CountUnits = 0;  // squads
    std::int64_t CountSlots = 0;  // number of guns on its walls
    std::int64_t MinCountEnemyWave = 0;
    std::int64_t MaxCountEnemyWave = 0;
    std::vector<std::int64_t> LockUnits;
    std::vector<game::LockUpgrade> LockUpgrade;
};

// The highest level of the castle's strengths (TownHall::Strengths), depending on the level of the town hall.
class LockUpgradesByLevelTownhall {
public:
    void Describe(engine::Archive& archive);

    std::int64_t LevelTownhall = 0;
    std::int64_t LockLevel = 0;
};

}  // namespace game
