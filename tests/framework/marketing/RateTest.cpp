/*
 * Leads the rating feature through its conditions and its alerts. Settings with short times let a
 * test meet one condition after another by playing on or by coming back an hour later. Ask
 * requests the question, Tap answers it, and the phone's calls tell whether the store or a mail
 * was opened.
 */
#include <nlohmann/json.hpp>
#include <optional>

#include "engine/phone/PhoneScript.h"
#include "engine/run/AppState.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/rate/RateFeature.h"
#include "game/progress/Saves.h"
#include "game/start/MenuScene.h"
#include "game/start/SceneLoader.h"
#include "tests/framework/started/OwnContent.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

class RateTest : public testing::Test {
public:
    RateTest() {
        app::RegisterClasses();
        // These limits fit the helpers below: 6 seconds of play exceed a session's 5, and an hour
        // away exceeds the 1000 between two questions.
        content.Write("config/rt_defaults.json", R"({"min_session_time": 5, "min_online_time": 15,
            "min_sessions_count": 2, "late_min_span": 1000, "enable_reward": true})");
        stage.emplace(engine::AppOptions{.scene = "Start", .content = content.Path()});
        StartedGame::WaitForMenu(*stage);
    }
    void PlayFor(float seconds) { stage->Advance(engine::Seconds(seconds)); }
    void ComeBackLater() {
        engine::AppState::Get().Quit();
        stage->Frames();
        stage->Restart(engine::Seconds(3600));
        StartedGame::WaitForMenu(*stage);
        // The time after the restart is long enough for min_session_time, so a following Ask is
        // judged by the other conditions.
        PlayFor(6);
    }
    RateRequestStatus Ask() {
        const RateRequestStatus status = QNGC::Feature<RateFeature>()->TryToOpenRate();
        // The status is known at once, while the alert gets this half second to appear before
        // Title or Tap looks for it.
        PlayFor(0.5f);
        return status;
    }
    std::string Title() const { return StartedGame::TextOf(*stage, "Ribbon/Title"); }
    void Tap(const char* button) {
        engine::Finger(*stage->app).Tap(button);
        PlayFor(1);
    }
    std::string StorePagesAndMails() const {
        std::string seen;
        for (const engine::Json& call : engine::PhoneScript().calls)
            if (call["call"] == "links/store" || call["call"] == "links/mail")
                seen += call["call"].get<std::string>() + " ";
        return seen;
    }

    // The stage reads from this folder, so it must be destroyed first.
    OwnContent content;
    std::optional<engine::Stage> stage;
};

TEST_F(RateTest, AsksForARatingAfterAWhileUntilThePlayerAnswers) {
    using enum RateRequestStatus;
    // Each step meets one more condition. The time played grows by 0.5 + 6 = 6.5 seconds, enough
    // for the session but not for 15 seconds online, and then by another 10.5, after which only
    // the second session is missing.
    EXPECT_EQ(Ask(), NotEnoughSessionTime);
    PlayFor(6);
    EXPECT_EQ(Ask(), NotEnoughOnlineTime);
    PlayFor(10);
    EXPECT_EQ(Ask(), NotEnoughSessionsCount);
    ComeBackLater();
    EXPECT_EQ(Ask(), ShowingAlert);
    EXPECT_EQ(Title(), "Do you like Castles?");
    Tap("Panel/Close");
    EXPECT_EQ(Ask(), NotEnoughTimePassedAfterPreviousRate);

    // The hour away is longer than late_min_span, so the alert that was merely closed may come
    // again.
    ComeBackLater();
    EXPECT_EQ(Ask(), ShowingAlert);
    Tap("Buttons/Good");
    EXPECT_EQ(Title(), "Thank you!");
    Tap("Buttons/Yes");
    EXPECT_EQ(Title(), "Five stars on Google Play?");
    Tap("Buttons/Yes");
    EXPECT_EQ(StorePagesAndMails(), "links/store ");
    // The visit to the store ends the questions for good, unlike closing the alert, which only
    // delayed them.
    EXPECT_EQ(Ask(), AlreadyRated);
    EXPECT_FALSE(QNGC::Feature<RateFeature>()->GetCanTakeReward()) << "one gift is enough";
}

TEST_F(RateTest, TheBackKeyTakesTheGiftAndPostponesTheQuestion) {
    const auto goBack = [this] {
        engine::Finger(*stage->app).Key("Back");
        PlayFor(1);
    };
    ComeBackLater();
    // Together with the 6 seconds in ComeBackLater this makes 16 seconds, more than the 15 that
    // are needed online. The restart before has made it the second session.
    PlayFor(10);
    ASSERT_EQ(Ask(), RateRequestStatus::ShowingAlert);
    Tap("Buttons/Good");
    ASSERT_EQ(Title(), "Thank you!");
    goBack();
    EXPECT_FALSE(QNGC::Feature<RateFeature>()->GetCanTakeReward()) << "it is his";
    EXPECT_EQ(Title(), "Five stars on Google Play?");
    // On this alert the key counts as a delay and not as a rating, so the next status is about
    // time and not AlreadyRated.
    goBack();
    EXPECT_EQ(Title(), "");
    EXPECT_EQ(Ask(), RateRequestStatus::NotEnoughTimePassedAfterPreviousRate);
}

TEST_F(RateTest, ADissatisfiedPlayerCanWriteToSupport) {
    ComeBackLater();
    PlayFor(10);
    game::Saves::Get().PutBoolean("show_rate_stars", true);  // the player comes from a battle that he has won
    game::SceneLoader::Get().LoadSceneMain(game::MenuScene::Name);
    // Nobody calls Ask here: the flag of the won battle and the loading of the menu bring up the
    // question.
    ASSERT_TRUE(stage->Until([this] { return Title() == "Do you like Castles?"; }));
    PlayFor(1);
    Tap("Buttons/Bad");
    EXPECT_EQ(Title(), "We're sorry!");
    Tap("Buttons/Yes");
    // Only the mail may be in the list; a player who dislikes the game isn't sent to the store.
    EXPECT_EQ(StorePagesAndMails(), "links/mail ");
}

}  // namespace
}  // namespace framework
