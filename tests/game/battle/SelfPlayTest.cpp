/*
 * Plays campaign battles with SelfPlay from start to end and checks how they turn out. Fight
 * builds its own stage and loader, starts the battle, lets SelfPlay begin and steps the stage
 * until the battle has ended. The predicate that waits for the end also notes the largest surplus
 * of squads on the way. The report that Fight returns is used twice: an empty one is a failure,
 * and two battles with one seed must give the same one.
 */
#include <algorithm>
#include <gtest/gtest.h>

#include "app/Classes.h"
#include "engine/objects/Instantiate.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/SelfPlay.h"
#include "game/common/P.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/players/PlayerController.h"
#include "game/start/LoadGameData.h"
#include "game/start/LoaderController.h"
#include "tests/stage/Stage.h"

namespace game {
namespace {

class SelfPlayTest : public testing::TestWithParam<int> {
protected:
    static std::string Fight(int castle, std::uint32_t seed) {
        engine::Stage stage({.seed = seed}, LoadGameData);
        engine::NewObject("Loaders")->Add<LoaderController>();
        EXPECT_EQ(P::Get().castlesConfig->MetaCastles.size(), 18u) << "each needs its battle here";
        BattleManager::Get().StartBattle(BattleSettings::OfCampaign(castle));
        SelfPlay::Get().Begin();
        int beyond = 0;  // how many squads the player had beyond what his castle allows
        const auto isOver = [&beyond] {
            const PlayerController* player = BattleManager::ThisPlayerController();
            // Nothing is measured while the controller or the castle is missing. Because `beyond`
            // starts at 0, free room is not recorded: 3 squads of 5 give -2 and leave 0, but 6 of
            // 5 give 1 and fail the test.
            if (player && player->FirstCastle())
                beyond = std::max(beyond, player->CountSquads() - player->Shop.MaxCount(CategorySpawnObject::Units));
            return BattleManager::BattleState() == BattleState::Ended;
        };
        EXPECT_TRUE(stage.Until(isOver, engine::Seconds(660)));
        EXPECT_EQ(beyond, 0);
        return SelfPlay::Get().Report();
    }

    static void SetUpTestSuite() { app::RegisterClasses(); }
};

TEST_P(SelfPlayTest, EachCastlesBattleComesToAnEnd) { EXPECT_NE(Fight(GetParam(), 1), "") << "it could not be set up"; }

// Range leaves out its upper end, so this plays castles 0 to 17, the 18 that Fight expects in
// MetaCastles.
INSTANTIATE_TEST_SUITE_P(EachCastle, SelfPlayTest, testing::Range(0, 18));

// This test uses the fixture without a parameter, so it must not call GetParam.
TEST_F(SelfPlayTest, SelfPlayEndsWithItsBattle) {
    engine::Stage stage({.seed = 1}, LoadGameData);
    engine::NewObject("Loaders")->Add<LoaderController>();
    const auto begin = [&](int castle) {
        BattleManager::Get().StartBattle(BattleSettings::OfCampaign(castle));
        ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    };
    begin(0);
    SelfPlay::Get().Begin();
    stage.Frames(2);
    BattleManager::Get().Leave();
    begin(1);
    const int squads = BattleManager::ThisPlayerController()->CountSquads();
    // The predicate is never true, so this simply lets 35 seconds pass. If SelfPlay still acted
    // after Leave, it could buy squads in the second battle and change the count.
    stage.Until([] { return false; }, engine::Seconds(35));
    EXPECT_EQ(BattleManager::ThisPlayerController()->CountSquads(), squads);
}

TEST_F(SelfPlayTest, EqualSeedsGiveEqualBattles) { EXPECT_EQ(Fight(0, 7), Fight(0, 7)); }

}  // namespace
}  // namespace game
