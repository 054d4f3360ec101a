/*
 * Checks that quests from the first release survive later versions, with their progress and their
 * old reward. One test plays an update from 1.0.0 to 1.9.0 on a whole game, and the other hands
 * FirstQuests a small piece of saved JSON.
 */
#include <nlohmann/json.hpp>

#include "engine/phone/PhoneScript.h"
#include "framework/core/QNGC.h"
#include "framework/quests/QuestsFeature.h"
#include "game/goods/MetaMoneyController.h"
#include "game/progress/Saves.h"
#include "game/quests/FirstQuests.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

TEST(FirstQuestsTest, QuestsCompletedInTheFirstReleasePayTheirOldReward) {
    app::RegisterClasses();
    const char* version = "1.0.0";
    engine::Stage stage({.scene = "Start"}, [&] {
        engine::PhoneScript().Next("device/data", {{"version", version}}, 0);
    });
    // Looks the block up at each call, so after the restart it gives the quests that were loaded
    // again, not those from before.
    const auto month = [] {
        return framework::QNGC::Feature<framework::QuestsFeature>()->FindBlock("month_pack")->ActiveQuests();
    };
    framework::StartedGame::WaitForMenu(stage);
    Saves::Get().PutBoolean("is_tutorial_complete", true);
    // Compared again after the update, so that no completed quest may vanish before its reward is
    // taken.
    const std::size_t count = month().size();
    for (const framework::QuestPtr& quest : month())
        framework::QNGC::Feature<framework::QuestsFeature>()->UpdateQuest(quest->Id(), 100'000);
    Saves::Get().Save();
    stage.Advance(engine::Seconds(1));
    version = "1.9.0";
    stage.Restart();
    framework::StartedGame::WaitForMenu(stage);
    ASSERT_EQ(month().size(), count);
    // Only the difference counts, so the check doesn't depend on how much money the player starts
    // with.
    const std::int64_t before = MetaMoneyController::Get().DirectValue().ToLong();
    framework::QNGC::Feature<framework::QuestsFeature>()->TakeReward(*month().front());
    EXPECT_EQ(MetaMoneyController::Get().DirectValue().ToLong() - before, 1'000);
}

TEST(FirstQuestsTest, RenamedQuestsKeepTheirProgress) {
    app::RegisterClasses();
    const engine::Stage stage;
    // month_9 must become month_creeps both in the data and in the list of completed quests, and
    // keep its progress of 10. The "?" entries are strings where objects are expected; NoteIn()
    // has to get past them without failing.
    engine::Json blocks = {{"month_pack",
                            {{"data", {{"month_9", {{"progress_value", 10}}}, {"x", "?"}}},
                             {"state", {{"completed_quests", {"month_9"}}}}}},
                           {"week_pack", "?"}};
    FirstQuests::NoteIn(blocks);
    const engine::Json& pack = blocks["month_pack"];
    EXPECT_EQ(pack["data"]["month_creeps"]["record"]["localizationKey"], "QUEST_CREEPS");
    EXPECT_EQ(pack["data"]["month_creeps"]["progress_value"], 10);
    EXPECT_FALSE(pack["data"].contains("month_9"));
    EXPECT_EQ(pack["state"]["completed_quests"][0], "month_creeps");
}

}  // namespace
}  // namespace game
