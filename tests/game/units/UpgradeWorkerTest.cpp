/*
 * Checks that a unit's upgrade level survives a time in which its list of upgrades is shorter.
 * Every step uses a new UpgradeWorker with the same name, so the level has to be kept outside the
 * worker.
 */
#include <gtest/gtest.h>

#include "game/data/MainGameData.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/units/UpgradeWorker.h"
#include "tests/game/battlefield/Battlefield.h"

namespace game {
namespace {

TEST(UpgradeWorkerTest, ShorterUpgradeListsForADayTakeNoLevels) {
    const Battlefield field;
    const auto free = [](std::int64_t, std::int64_t) { return true; };
    const auto upgradeOf = [](int id) {
        // The list belongs to the game data shared by the whole program, so the test has to put
        // back what it cuts off.
        return const_cast<InfoUpgrade*>(MainGameData::Get().FindUnitOrBuildingModelById(id)->GetUpgrade());
    };
    InfoUpgrade &fighter = *upgradeOf(101), &archer = *upgradeOf(111);
    // Returns the level found before the step, so seven steps read 0 to 6 and leave 7.
    const auto levelAndOneStep = [&](const InfoUpgrade& next) {
        UpgradeWorker levels(true, "main_upgrades");
        const int level = levels.GetStateUpgrade(fighter).level;
        levels.AcceptUpgrade(next, free, nullptr, false);
        return level;
    };
    for (int level = 0; level < 7; ++level)
        ASSERT_EQ(levelAndOneStep(fighter), level);
    const std::vector<UpgradeLevel> steps = fighter.upgradeParam;
    // With four entries the level reads as 4. The step taken for the archer meanwhile must not
    // store that, so 7 is back with the full list.
    fighter.upgradeParam.resize(4);
    EXPECT_EQ(levelAndOneStep(archer), 4) << "that day";
    fighter.upgradeParam = steps;
    EXPECT_EQ(levelAndOneStep(archer), 7);
}

}  // namespace
}  // namespace game
