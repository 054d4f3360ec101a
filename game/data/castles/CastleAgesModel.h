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
    std::int64_t MaxLevel = 0;  // no further in this age
};

// What a castle is and allows in one of its ages.
class CastleAgesModel {
public:
    void Describe(engine::Archive& archive);

    std::int64_t Id = 0;  // counted from 0
    std::int64_t Hp = 0;
    std::int64_t PriceUpgrade = 0;  // gold of the battle, for reaching this age
    std::int64_t CoolDown = 0;      // seconds that it takes
    std::int64_t CountWorkers = 0;  // at most
    std::int64_t CountTowers = 0;
    std::int64_t CountUnits = 0;  // squads
    std::int64_t CountSlots = 0;  // guns on its walls
    std::int64_t MinCountEnemyWave = 0;
    std::int64_t MaxCountEnemyWave = 0;
    std::vector<std::int64_t> LockUnits;  // units and buildings that have to wait
    std::vector<game::LockUpgrade> LockUpgrade;
};

// How far cards can be upgraded between battles.
class LockUpgradesByLevelTownhall {
public:
    void Describe(engine::Archive& archive);

    std::int64_t LevelTownhall = 0;
    std::int64_t LockLevel = 0;
};

}  // namespace game
