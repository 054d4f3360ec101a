/*
 * Starts the whole game again and again with a chosen version and reads the titles of the alerts
 * over the menu. This shows when the news of a version, the question about the rating and a forced
 * update appear. The fixture prepares the settings and the phone's version, a test moves time on
 * by restarting the stage, and Answer closes and names what it finds.
 */
#include <nlohmann/json.hpp>
#include <optional>

#include "engine/phone/PhoneScript.h"
#include "engine/phone/Updates.h"
#include "engine/run/AppState.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/updates/AppUpdateFeature.h"
#include "game/progress/Saves.h"
#include "game/start/MenuScene.h"
#include "game/start/SceneLoader.h"
#include "game/tutorial/TutorialProcessor.h"
#include "services/Backend.h"
#include "services/LocalServices.h"
#include "tests/framework/started/OwnContent.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

using engine::Seconds;

class QuestionsTest : public testing::Test {
public:
    QuestionsTest() {
        app::RegisterClasses();
        // The tests rely on these numbers: 4 seconds of play exceed min_session_time, the fourth
        // start reaches min_sessions_count, and late_min_span is 7 * 86400 seconds, a week.
        content.Write("config/rt_defaults.json", R"({"min_session_time": 3, "min_online_time": 10,
            "min_sessions_count": 4, "late_min_span": 604800, "enable_reward": false})");
        // The stage is built only here because it needs the folder with the settings already in
        // it. The lambda reads `version` when it runs and not when it is made, so a test can
        // change the version and then restart.
        stage.emplace(engine::AppOptions{.scene = "Start", .content = content.Path()}, [this] {
            engine::PhoneScript().Next("device/data", {{"version", version}}, 0);
        });
    }
    // Closes all alerts over the menu with the back key. Returns "news" for the news of a version, and "rate" for the
    // question whether the player likes the game.
    std::string Answer() {
        std::string question;
        // The limit ends the loop even if the back key doesn't close an alert. Names are joined
        // without a separator, and an alert with another title is closed but adds nothing.
        for (int alerts = 0; alerts < 5; ++alerts) {
            const std::string title = StartedGame::TextOf(*stage, "Ribbon/Title");
            if (title.empty())
                break;
            question += title == "News from the castle" ? "news" : title == "Do you like Castles?" ? "rate" : "";
            engine::Finger(*stage->app).Key("Back");
            stage->Advance(Seconds(1));
        }
        return question;
    }

    // The stage uses the folder and the version, so both are declared before it and destroyed
    // after it.
    OwnContent content;
    std::string version = "1.0.0";
    std::optional<engine::Stage> stage;
};

// The same castle is also on an old tablet, which gets no new version.
TEST_F(QuestionsTest, TheNewsOfAVersionIsShownOnce) {
    std::string told;
    for (const char* next : {"1.0.0", "1.1.0", "1.0.0", "1.1.0"}) {
        version = next;
        stage->Restart(Seconds(60));
        StartedGame::WaitForMenu(*stage);
        game::Saves::Get().PutInt("tutorial_arena_number", 99);
        stage->Advance(Seconds(1));
        told += Answer() + ",";
        engine::AppState::Get().Quit();
        stage->Frames();
    }
    // Each start adds one entry that ends with a comma. Only the second one, the first start with
    // 1.1.0, has news; the return to 1.0.0 in between doesn't make 1.1.0 new again.
    EXPECT_EQ(told, ",news,,,");
    EXPECT_EQ(stage->TakeErrors().size(), 1u) << "the old game says that the save is newer";
}

// The player plays a little each day and wins; two new versions come out meanwhile.
TEST_F(QuestionsTest, APlayerIsSeldomAskedInThirtyDays) {
    std::string asked;
    for (int day = 1; day <= 30; ++day) {
        if (day > 1) {
            engine::AppState::Get().Quit();
            stage->Frames();
            // Days 1 to 9 run 1.0.0, days 10 to 19 run 1.1.0, and the rest run 1.2.0.
            version = day < 10 ? "1.0.0" : day < 20 ? "1.1.0" : "1.2.0";
            stage->Restart(Seconds(86400));
        }
        StartedGame::WaitForMenu(*stage);
        if (day == 1)
            game::TutorialProcessor::Get()->CompleteTutorial(true);
        stage->Advance(Seconds(4));
        for (int battle = 0; battle < 2; ++battle) {
            // Looking comes before the battle, so the first pass sees what the start of the day
            // has brought and the second what the first victory has brought.
            if (const std::string question = Answer(); !question.empty())
                asked += std::to_string(day) + " " + question + ", ";
            game::Saves::Get().PutBoolean("show_rate_stars", true);  // the player comes from a battle that he has won
            game::SceneLoader::Get().LoadSceneMain(game::MenuScene::Name);
            stage->Advance(Seconds(2));
        }
    }
    // The first question comes on day 4 with the fourth session, the next ones a week apart on
    // days 11, 18 and 25. News comes on the first day of each new version, 10 and 20.
    EXPECT_EQ(asked, "4 rate, 10 news, 11 rate, 18 rate, 20 news, 25 rate, ");
}

TEST_F(QuestionsTest, ANewPlayerIsShownNoNewsOfVersions) {
    StartedGame::WaitForMenu(*stage);
    game::TutorialProcessor::Get()->CompleteTutorial(true);
    engine::AppState::Get().Quit();
    stage->Frames();
    stage->Restart(Seconds(3600));
    StartedGame::WaitForMenu(*stage);
    // This is longer than min_session_time, but the second session is still short of the four that
    // the rating question needs.
    stage->Advance(Seconds(4));
    EXPECT_EQ(Answer(), "");
}

TEST_F(QuestionsTest, ATooOldGameMustBeUpdatedBeforeTheMenu) {
    // The flag is set before the restart because the game checks for a forced update on its way to
    // the menu. The test never clears it; its three starts differ in what the store answers.
    static_cast<services::Backend&>(services::Local("backend")).needForcedUpdate = true;
    stage->Restart();
    engine::PhoneScript().Next("updates/check", "Available");
    stage->Advance(Seconds(10));
    EXPECT_EQ(StartedGame::TextOf(*stage, "Ribbon/Title"), "New walls are up!");
    EXPECT_FALSE(engine::Scenes::Get().Named("MenuScene"));
    engine::Finger(*stage->app).Key("Back");
    engine::Finger(*stage->app).Tap("Buttons/Yes");
    stage->Advance(Seconds(1));
    EXPECT_EQ(engine::PhoneScript().calls.back()["call"], "links/store");
    EXPECT_EQ(StartedGame::TextOf(*stage, "Ribbon/Title"), "New walls are up!") << "there is no way round it";

    stage->Restart();
    stage->Advance(Seconds(10));
    EXPECT_TRUE(engine::Scenes::Get().Named("MenuScene")) << "the store has nothing newer";

    stage->Restart();
    engine::PhoneScript().Next("updates/check", "silent");
    // The game has to stop waiting for the store first, hence more time than in the cases above.
    stage->Advance(Seconds(20));
    EXPECT_TRUE(engine::Scenes::Get().Named("MenuScene")) << "the game starts though the store doesn't answer";
}

}  // namespace
}  // namespace framework
