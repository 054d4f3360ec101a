/*
 * Takes a device through days of play, pauses, restarts, kills and wrong clocks, and compares the
 * game's TimeModule with the clock of the local services. The tests move three clocks of the Stage
 * separately: the device's date, the time since it was switched on, and the services' time. The
 * fixture's constructor waits for the menu, so each test begins in a running game. After a
 * restart, WaitForMenu must come before anything that needs the menu.
 */
#include <functional>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "app/Classes.h"
#include "engine/objects/Scenes.h"
#include "engine/run/AppState.h"
#include "framework/core/TimeModule.h"
#include "services/LocalService.h"
#include "services/LocalServices.h"
#include "tests/stage/Stage.h"

namespace app {
namespace {

using engine::Seconds;
using framework::TimeModule;

constexpr float hour = 3600;
constexpr double day = 24 * hour;

// A player's device, which is mostly switched off or asleep.
class TrustedClockTest : public testing::Test {
public:
    static void SetUpTestSuite() { RegisterClasses(); }
    TrustedClockTest() { WaitForMenu(); }

    // A failed ASSERT leaves only this method, so the caller goes on after it.
    void WaitForMenu() {
        ASSERT_TRUE(stage.Until([] { return engine::Scenes::Get().Named("MenuScene") != nullptr; }));
        stage.Frames(2);
    }
    // Unlike Kill, this quits and runs the frames first, which gives the game its chance to save.
    void Close(float seconds) {
        engine::AppState::Get().Quit();
        stage.Frames();
        stage.Restart(Seconds(seconds));
    }
    void Kill(float seconds) { stage.Restart(Seconds(seconds)); }  // the game can't save before it ends
    static std::int64_t ServerTime() { return services::LocalServices::Get().Now(); }
    static void LoseServer(int requests) {
        services::Local("time").script.Next("api/gettime", {{"$status", 503}}, requests);
    }

    // `begin` is read after the stage is built but before the constructor waits for the menu, so
    // the time of the start itself counts too.
    engine::Stage stage{{.scene = "Start"}};
    const std::int64_t begin = ServerTime();
};

TEST_F(TrustedClockTest, IsRightToTheSecondForThreeDaysWhateverTheDevicesClockSays) {
    // The steps run in this order on one stage, and each builds on the clocks and saves that the
    // earlier ones left.
    const struct {
        const char* what;
        std::function<void()> happens;
    } steps[] = {
        {"a minute of play", [&] { stage.Advance(Seconds(60)); }},
        {"a short pause", [&] { stage.Away(Seconds(100)); }},
        {"the device's clock is set a day forward", [&] { stage.utc += day; }},
        {"a pause for lunch", [&] { stage.Away(Seconds(0.7f * hour)); }},
        {"some play after it", [&] { stage.Advance(Seconds(20)); }},
        {"closed over the afternoon", [&] { Close(5 * hour); }},
        {"the device's clock is set a week back", [&] { stage.utc -= 7 * day; }},
        {"a night in the background, from which the game starts anew", [&] { stage.Away(Seconds(9 * hour)); }},
        {"and a little play", [&] { stage.Advance(Seconds(10)); }},
        {"killed by the system, and forgotten for a day", [&] { Kill(24 * hour); }},
        {"no server in the train, nor at the start after it",
         [&] {
             // One failure is for the return from the pause, the other for the start after Close.
             LoseServer(2);
             stage.Away(Seconds(0.5f * hour));
             stage.Frames(2);
             Close(2 * hour);
         }},
        {"the device's clock is set a month forward", [&] { stage.utc += 30 * day; }},
        {"a pause without a server", [&] { stage.Away(Seconds(60)); }},
        {"home again, and closed", [&] { Close(12 * hour); }},
        {"the device itself is switched off for a night",
         [&] {
             engine::AppState::Get().Quit();
             stage.Frames();
             // Restart lets 23 hours pass, so the device has been on for just 30 seconds when the
             // game starts: 30 - 82'800 + 82'800.
             stage.sinceBoot = 30 - 23 * hour;
             stage.Restart(Seconds(23 * hour));
         }},
        {"a last minute", [&] { stage.Advance(Seconds(60)); }},
    };
    for (const auto& step : steps) {
        step.happens();
        SCOPED_TRACE(step.what);
        // The server's answer has no fractions of a second, so the clock may be up to a second behind.
        const auto expectRight = [&] {
            // ActualTime includes the delay from the parameters, so it is taken off before the
            // comparison.
            const std::int64_t now = TimeModule::ActualTime() - framework::TimeModuleParams().serverTimeDelay;
            EXPECT_THAT(ServerTime() - now, testing::AnyOf(0, 1));
            EXPECT_THAT(ServerTime() - begin - TimeModule::TotalTime(), testing::AnyOf(0, 1));
        };
        // A step that restarts the game may leave it without a menu; then only the check after
        // WaitForMenu applies.
        if (engine::Scenes::Get().Named("MenuScene"))
            expectRight();  // the clock must be right at once, before a server has answered
        stage.Frames(3);
        WaitForMenu();
        expectRight();
    }
    // The steps add up to about 76 hours. This keeps the name of the test true if somebody
    // shortens them.
    EXPECT_GT(ServerTime() - begin, 3 * day);
}

// The player plays on Mondays and Thursdays, and the server no longer answers.
TEST_F(TrustedClockTest, StartsWithoutAServerAfterDaysOff) {
    stage.Advance(Seconds(10));
    LoseServer(1'000'000);
    for (int weeks = 0; weeks < 2; ++weeks) {
        // 80 hours is longer than the three days of the test above, and no start in between gets
        // an answer.
        Close(80 * hour);
        WaitForMenu();
    }
}

// The services' clock was 40 days ahead, and is then set right.
TEST_F(TrustedClockTest, StartsAtOnceAfterADateThatWasAhead) {
    stage.serviceTime += 40 * day;
    Close(60);
    WaitForMenu();
    // The game has believed the wrong date, so its total now holds 40 days too many.
    EXPECT_GT(TimeModule::TotalTime(), 40 * day);
    stage.serviceTime -= 40 * day;
    for (const float closed : {600.0f, hour}) {
        const std::int64_t before = TimeModule::TotalTime();
        Close(closed);
        WaitForMenu();
        stage.Advance(Seconds(100));
        // The total must neither fall back by 40 days nor stand still: after 600 seconds closed
        // and 100 of play, it has grown by about 700.
        EXPECT_NEAR(static_cast<double>(TimeModule::TotalTime() - before), closed + 100, 5);
    }
    EXPECT_NEAR(static_cast<double>(TimeModule::ServiceTime() - ServerTime()), 0, 1);
}

}  // namespace
}  // namespace app
