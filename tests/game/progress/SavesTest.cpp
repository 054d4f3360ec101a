/*
 * Checks how saved values are converted, what happens to a battle history that can't be read, and
 * when a new version wipes the progress. The tests about versions start a stage of their own,
 * whose setup reads the version from a local variable by reference. Changing that variable before
 * Restart() therefore plays an update of the app.
 */
#include <filesystem>
#include <limits>
#include <nlohmann/json.hpp>

#include "engine/data/Files.h"
#include "engine/phone/PhoneScript.h"
#include "engine/run/AppState.h"
#include "foundation/Protected.h"
#include "framework/arena/gameserver/GameServerFeature.h"
#include "framework/core/QNGC.h"
#include "game/arena/BattleHistoryManager.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/progress/Saves.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using SavesTest = framework::StartedGame;

TEST_F(SavesTest, KeepsNumbersWholeAndListsInOrder) {
    Saves& saves = Saves::Get();
    // 2^53 + 1 is the first whole number that a double can't hold: it would come back as
    // 9007199254740992, one too small.
    constexpr std::int64_t beyondDoubles = (std::int64_t{1} << 53) + 1;
    saves.PutLong("long", beyondDoubles);
    saves.PutArray("deck", {3, 7});
    saves.PutString("text", "no number");
    EXPECT_EQ(saves.GetLong("long"), beyondDoubles);
    EXPECT_EQ(saves.GetString("deck"), "3:7");
    EXPECT_EQ(saves.GetArray("deck"), (std::vector{3, 7}));
    EXPECT_TRUE(saves.GetArray("missing").empty());
    // The default is only for a missing key. Text that is no number is there, so it gives 0 and
    // not 5.
    EXPECT_EQ(saves.GetInt("text", 5), 0);
    EXPECT_EQ(saves.GetInt("missing", 5), 5);
    // If the largest value came back unchanged, adding one would overflow, so the getters must
    // return something smaller.
    saves.PutLong("damaged", std::numeric_limits<std::int64_t>::max());
    EXPECT_GT(saves.GetLong("damaged") + 1, 0) << "it can be reckoned with";
    EXPECT_GT(saves.GetInt("damaged") + 1, 0);
}

TEST_F(SavesTest, ADamagedBattleHistoryIsSetAside) {
    const std::filesystem::path file = engine::Files::Get().Path(engine::Root::Data, BattleHistoryManager::FileName);
    // The first text isn't valid JSON; the second is, but has a string where the battles belong.
    // Both must be found unchanged in the file ending in ".bad".
    for (const char* damaged : {"{", R"({"battles": "many"})"}) {
        engine::Files::Replace(file, damaged);
        stage.Restart();
        WaitForMenu(stage);
        EXPECT_EQ(engine::Files::Get().Read(file.string() + ".bad"), damaged);
        // Takes away the errors of this round, so that the check at the end speaks of the folder
        // alone.
        stage.TakeErrors();
    }
    std::filesystem::create_directory(file);  // a folder can't be read as a file
    stage.Restart();
    WaitForMenu(stage);
    EXPECT_FALSE(stage.TakeErrors().empty());
}

TEST_F(SavesTest, ANewVersionResetsOnlyPlayersWhoHaveHardlyBegun) {
    // The first two cases set the baseline: with nothing saved, 1.0.1 resets the player and an
    // unchanged 1.0.0 doesn't. Each later case adds a single fact, which must be enough by itself
    // to keep the progress.
    const struct {
        const char* who;
        std::map<std::string, engine::Json> saved;
        const char* next;
        bool isKept;
        bool hasName = false;
    } cases[] = {
        {"a beginner", {}, "1.0.1", false},
        {"the same version", {}, "1.0.0", true},
        {"played the tutorial", {{"is_tutorial_complete", true}}, "1.1", true},
        {"won all lessons, before that was written down", {{"tutorial_arena_number", 99}}, "1.1", true},
        {"has a castle", {{"pass_cas_0", true}}, "1.1", true},
        {"is rich", {{"money", foundation::PBigInteger(5000).ToString()}}, "1.1", true},
        {"has paid", {{"has_paid", true}}, "1.1", true},
        {"has paid in an older game", {{"offer_buy_3", true}}, "1.1", true},
        {"has told others his name", {}, "1.1", true, true},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.who);
        const char* version = "1.0.0";
        engine::Stage player({.scene = "Start"}, [&] {
            engine::PhoneScript().Next("device/data", {{"version", version}}, 0);
        });
        WaitForMenu(player);
        // A marker without meaning to the game: if it is gone after the restart, the saves were
        // reset.
        Saves::Get().PutInt("mine", 1);
        framework::QNGC::Feature<framework::GameServerFeature>()->PlayerCore.SynchronizeRegistration(c.hasName);
        for (const auto& [key, value] : c.saved)
            Saves::Get().PutObject(key, value);
        // Save() isn't called here, so quitting, with a frame to carry it out, has to store the
        // values while the old version still runs.
        engine::AppState::Get().Quit();
        player.Frames();
        version = c.next;
        player.Restart();
        WaitForMenu(player);
        EXPECT_EQ(Saves::Get().HasKey("mine"), c.isKept);
        EXPECT_EQ(Saves::Get().GetString("app_version"), c.next);
    }
}

TEST_F(SavesTest, AnUpdateBetweenTwoLessonsRestartsTheTutorial) {
    for (const bool isSeen : {true, false}) {
        SCOPED_TRACE(isSeen);
        const char* version = "1.1.0";
        engine::Stage player({.scene = "Start"}, [&] {
            engine::PhoneScript().Next("device/data", {{"version", version}}, 0);
        });
        WaitForMenu(player);
        for (const int lesson : {0, 1}) {
            BattleManager::Get().StartBattle(BattleSettings::OfTutorial(lesson));
            ASSERT_TRUE(player.Until(BattleManager::IsRunning));
            BattleManager::Get().GameOver(GameOverState::Win, GameOverStatus::GoalAchieved, 1);
            // The first victory always gets 3 seconds. The second gets them only if isSeen, and
            // otherwise the update comes after 0.3 seconds; the tutorial must begin at 0 in both
            // cases.
            player.Advance(engine::Seconds(lesson == 0 || isSeen ? 3 : 0.3f));
        }
        version = "1.2.0";
        player.Restart();
        WaitForMenu(player);
        EXPECT_EQ(Saves::Get().GetInt("tutorial_arena_number"), 0);
    }
}

}  // namespace
}  // namespace game
