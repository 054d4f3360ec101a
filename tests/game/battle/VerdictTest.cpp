/*
 * Checks that the verdict of a battle stands, however the player goes away from it. Each Way is a
 * function that interrupts a battle, and VerdictTest runs all of them in arena and campaign
 * battles. After the enemy castles have fallen, the victory and its gold must stay his. Before
 * that, the battle must end as a defeat, or be paused if he comes back in time. GoHome then
 * restarts the game, so cups, gold and progress are read as they are after a restart.
 */
#include <gmock/gmock.h>
#include <ostream>

#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/QNGC.h"
#include "game/arena/ArenaConfig.h"
#include "game/arena/ArenaManager.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/goods/MetaMoneyController.h"
#include "game/players/PlayerController.h"
#include "game/players/PlayerData.h"
#include "game/progress/Campaign.h"
#include "game/progress/Saves.h"
#include "game/units/MapObject.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using engine::Seconds;

constexpr int castle = 0;

struct Way {
    const char* name;
    void (*go)(framework::StartedGame& game);
    bool isInTime = false;  // true: the player comes back in time, and the battle goes on
};
void PrintTo(const Way& way, std::ostream* out) { *out << way.name; }

// The half second after the return gives the game some frames to react to the absence before the
// test goes on.
void BeAway(framework::StartedGame& game, float seconds) {
    game.stage.Away(Seconds(seconds));
    game.stage.Advance(Seconds(0.5f));
}
// One huge blow fells the castle at once. An owner without a castle is passed over.
void Fell(const Member& owner) {
    if (MapObject* fort = owner.PlayerController->FirstCastle())
        fort->DecrementHp(1e6f, false);
}
// Presses back only if no button "No" is shown yet, because a player who was called away may
// return to a window that already has one. The text is looked up again afterwards, because the
// press can bring the button up. If there is still none, nothing is tapped.
void Leave(framework::StartedGame& game) {
    if (game.TextOf("Buttons/No/Title").empty())
        game.PressBack();
    if (!game.TextOf("Buttons/No/Title").empty())
        game.Tap("Buttons/No");
}

const Way ways[] = {
    {"Leaves", Leave},
    {"IsCalledAndLeaves",
     [](framework::StartedGame& game) {
         BeAway(game, 60);
         Leave(game);
     }},
    {"LosesHisCastle",
     [](framework::StartedGame& game) {
         Fell(*BattleManager::ThisPlayer());
         game.stage.Advance(Seconds(1.5f));
     }},
    {"IsAwayForAMinute", [](framework::StartedGame& game) { BeAway(game, 60); }, true},
    {"IsAwayForTooLong",
     [](framework::StartedGame& game) {
         // The absence is 60 seconds longer than the configured limit, so it stays too long when
         // the config changes. IsAwayForAMinute relies on the same limit being longer than its own
         // minute.
         BeAway(game, static_cast<float>(P::Get().config->Data.TimeLoseGameWhenPauseApp) + 60);
     }},
    {"ClosesTheGame",
     [](framework::StartedGame& game) {
         // The battle is cut off without being left first. When this happens before the victory,
         // the test expects the ribbon with the defeat after the restart, when the menu is there.
         game.stage.Restart();
         game.WaitForMenu(game.stage);
     }},
};

class VerdictTest : public framework::StartedGame, public testing::WithParamInterface<Way> {
public:
    void SetUp() override {
        StartedGame::SetUp();
        Saves::Get().PutInt("tutorial_arena_number", 99);
        Saves::Get().PutBoolean("is_tutorial_complete", true);
        framework::Register(stage);
        stage.Advance(Seconds(1));
        // Gives the player a known number of cups above zero, so that a defeat has something to
        // take away. LeavingBeforeTheVictoryIsADefeat compares with the same constant.
        framework::QNGC::Feature<framework::PVPArenaFeature>()->EndBattleWithInfiniteEnergy(true, before);
        stage.Advance(Seconds(1));
    }
    void Fight(GameMode mode) {
        if (mode == GameMode::Map)
            BattleManager::Get().StartBattle(BattleSettings::OfCampaign(castle));
        else
            ArenaManager::Get().StartBattle();
        ASSERT_TRUE(stage.Until(BattleManager::IsRunning, Seconds(60)));
        // The battle runs for three seconds before a test fells castles or interrupts it.
        stage.Advance(Seconds(3));
    }
    static void FellEnemies() {
        for (const Member* enemy : BattleManager::GetEnemyPlayers(*BattleManager::ThisPlayer(), false))
            Fell(*enemy);
    }
    // A restart, rather than a walk back to the menu, makes sure that the checks after it see only
    // what outlasts the running game.
    void GoHome() {
        stage.Restart();
        WaitForMenu(stage);
        stage.Advance(Seconds(2));
    }

    static constexpr int before = 115;  // the player's cups, in the first league
};

TEST_P(VerdictTest, LeavingAfterTheVictoryKeepsIt) {
    // The player goes away almost at once after the castles fall, or a little more than a second
    // later, so that two different moments of the battle's end are covered.
    for (const float after : {0.05f, 1.2f}) {
        SCOPED_TRACE(after);
        stage.Away(Seconds(600));  // the server doesn't count victories that follow each other too quickly
        stage.Advance(Seconds(1));
        // Rating and gold are read again in each round, because the second round starts with what
        // the first one won.
        const int rating = PlayerData::GetMyPlayerData()->Rating();
        auto gold = MetaMoneyController::Get().DirectValue();
        // Read before the battle, because this victory leads to a higher league.
        const std::int64_t prize = ArenaManager::GetCurrentArena().Gold;
        Fight(GameMode::PvE);
        FellEnemies();
        stage.Advance(Seconds(after));
        GetParam().go(*this);
        stage.Advance(Seconds(3));
        GoHome();
        EXPECT_GT(PlayerData::GetMyPlayerData()->Rating(), rating);
        EXPECT_EQ(MetaMoneyController::Get().DirectValue().ToLong(), gold.ToLong() + prize);

        // Without this, the second round would find the castle already complete from the first,
        // and IsComplete would prove nothing. The number in the key is the castle's, so it has to
        // follow the constant `castle`.
        Saves::Get().PutBoolean("pass_cas_0", false);
        gold = MetaMoneyController::Get().DirectValue();
        Fight(GameMode::Map);
        FellEnemies();
        stage.Advance(Seconds(after));
        GetParam().go(*this);
        stage.Advance(Seconds(3));
        GoHome();
        EXPECT_TRUE(Campaign::IsComplete(castle));
        // The arena's prize is known exactly, but here the test only asks for some gain.
        EXPECT_GT(MetaMoneyController::Get().DirectValue(), gold);
    }
}

TEST_P(VerdictTest, LeavingBeforeTheVictoryIsADefeat) {
    Fight(GameMode::PvE);
    GetParam().go(*this);
    EXPECT_EQ(BattleManager::IsRunning(), GetParam().isInTime);
    stage.Advance(Seconds(3));
    EXPECT_EQ(TextOf("Ribbon/Title"), GetParam().isInTime ? "Paused" : "Defeat");
    // The restart also ends a battle that was only paused. That is why the checks after it expect
    // a defeat for every way, even for the one that is in time.
    GoHome();
    EXPECT_LT(PlayerData::GetMyPlayerData()->Rating(), before);

    Fight(GameMode::Map);
    GetParam().go(*this);
    stage.Advance(Seconds(3));
    EXPECT_EQ(TextOf("Ribbon/Title"), GetParam().isInTime ? "Paused" : "Defeat");
    GoHome();
    EXPECT_FALSE(Campaign::IsComplete(castle));
}

INSTANTIATE_TEST_SUITE_P(Each, VerdictTest, testing::ValuesIn(ways), [](const auto& info) { return info.param.name; });

}  // namespace
}  // namespace game
