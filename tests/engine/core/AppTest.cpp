/*
 * Checks the frame loop of App and what hangs on it: the order of phases, the clock, calls for the
 * next frame, tasks and several runs side by side. Tests drive time by hand, giving each Frame the
 * real seconds that have passed. A new App becomes the current one, a call of Frame makes its own
 * App current, and the end of an App gives the place back.
 */
#include <gtest/gtest.h>
#include <string>
#include <thread>
#include <vector>

#include "engine/base/Enums.h"
#include "engine/base/Random.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/data/TempFolder.h"

namespace engine {
namespace {

TEST(AppTest, TheEngineGoesFirstInEachPhase) {
    App app;
    std::string log;
    std::vector<Subscription> calls;
    // Both ranks and phases are subscribed in the opposite order to the expected one, so the
    // result can't come from the order of subscription.
    for (const Rank rank : {Rank::Game, Rank::Engine})
        for (int phase = static_cast<int>(Phase::Count) - 1; phase >= 0; --phase)
            calls.push_back(app.Every(
                static_cast<Phase>(phase),
                [&log, phase, rank] {
                    log += std::string(EnumNames::Of<Phase>().NameOf(phase)) + (rank == Rank::Engine ? " " : ", ");
                },
                rank));
    app.Frame(0);
    EXPECT_EQ(log,
              "Input Input, Start Start, Update Update, Paths Paths, Tasks Tasks, Tweens Tweens, Skeletons Skeletons, "
              "LateUpdate LateUpdate, Layout Layout, EndOfFrame EndOfFrame, Destruction Destruction, Drawing Drawing, "
              "SceneChanges SceneChanges, ");
}

TEST(AppTest, ABrokenCallStopsNobodyElse) {
    App app;
    int calls = 0;
    // The exception must not leave Frame. The broken call comes first, so the second one is
    // reached only if the phase goes on after it.
    const Subscription broken = app.Every(Phase::Update, [] { throw std::runtime_error("a broken call"); });
    const Subscription whole = app.Every(Phase::Update, [&] { ++calls; });
    app.Frame(0);
    app.Frame(0);
    EXPECT_EQ(calls, 2);
}

TEST(AppTest, GameTimeHasASpeedAndALongestFrame) {
    App app;
    Clock& clock = Clock::Get();
    const struct {
        const char* when;
        float speed, real, expected;
    } cases[] = {
        {"as time passes", 1, 0.25f, 0.25f},
        {"twice as fast", 2, 0.25f, 0.5f},
        {"a long frame slows the game down", 2, 5, 2 / 3.0f},
    };
    double time = 0, realTime = 0;
    for (const auto& c : cases) {
        clock.speed = c.speed;
        app.Frame(c.real);
        time += c.expected;
        realTime += c.real;
        EXPECT_FLOAT_EQ(clock.Delta(), c.expected) << c.when;
        EXPECT_NEAR(clock.Time(), time, 1e-6) << c.when;
        EXPECT_NEAR(clock.RealTime(), realTime, 1e-6) << c.when;
    }
}

TEST(AppTest, GameTimeStandsStillWhileAnybodyHoldsIt) {
    App app;
    Clock& clock = Clock::Get();
    const auto runs = [&] {
        const double before = clock.Time();
        app.Frame(0.1f);
        return clock.Time() > before;
    };
    auto speech = std::make_unique<Referable>();
    const Referable question;
    clock.Hold(*speech);
    clock.Hold(question);
    // A second hold by the same holder doesn't add up: one LetGo is enough to end both.
    clock.Hold(question);
    EXPECT_FALSE(runs());
    clock.LetGo(question);
    EXPECT_FALSE(runs()) << "a holder releases only its own hold";
    speech.reset();
    EXPECT_TRUE(runs()) << "a destroyed holder no longer counts";
    // Letting go without a hold changes nothing, so a holder needn't remember whether it still has
    // one.
    clock.LetGo(question);
    EXPECT_TRUE(runs());
}

TEST(AppTest, CallsForTheNextFrameKeepTheirOrder) {
    App app;
    std::string log;
    const Subscription input = app.Every(Phase::Input, [&] { log += "|"; });
    app.AtNextFrame([&] {
        log += "a";
        // Added while the calls of this frame are running, so it waits for the next frame.
        // Otherwise a call that adds itself again would never let the frame end.
        app.AtNextFrame([&] { log += "c"; });
    });
    // The thread is joined at once, which makes it certain that "b" is added after "a".
    std::thread([&] { app.AtNextFrame([&] { log += "b"; }); }).join();
    EXPECT_EQ(log, "");
    app.Frame(0);
    app.Frame(0);
    EXPECT_EQ(log, "ab|c|");
}

struct Purse {
    int gold = 0;
};

TEST(AppTest, TwoRunsTakeTurnsAndShareNothing) {
    App first({.seed = 7});
    first.Single<Purse>().gold = 5;
    {
        App second({.seed = 7});
        EXPECT_EQ(&App::Get(), &second);
        EXPECT_EQ(second.Single<Purse>().gold, 0);
        // The first draw from the second run. The first run has drawn nothing yet, so with the
        // same seed it must give the same number, unless the runs share their dice.
        const float thrown = Random::Get().Unit();
        first.Frame(0);
        EXPECT_EQ(&App::Get(), &first);
        EXPECT_EQ(Random::Get().Unit(), thrown) << "equal seeds, equal dice";
        // Makes the second run current once more, so its end really has to hand the place back to
        // the first.
        second.Frame(0);
    }
    EXPECT_EQ(&App::Get(), &first) << "the first run is the current one again";
    EXPECT_EQ(App::Get().Single<Purse>().gold, 5);
}

// Stopping the sleeping task destroys its local object, whose destructor starts another task of
// the same kind. The App's destructor must stop these too and still come to an end, which is all
// that this test asks for.
TEST(AppTest, TasksThatStartDuringTheEndAreStopped) {
    struct Stubborn {
        ~Stubborn() { App::Get().Start(Sleep()); }
        static Task<> Sleep() {
            const Stubborn again;
            co_await Seconds(1);
        }
    };
    App app;
    app.Start(Stubborn::Sleep());
}

TEST(AppTest, ARunThatCannotBeginLeavesNoTrace) {
    const TempFolder folder;
    App first({.data = folder.Path()});
    // The first run holds the data folder, so the constructor throws halfway. By then it must not
    // have replaced the current run.
    EXPECT_ANY_THROW(App({.data = folder.Path()})) << "another run uses the folder";
    EXPECT_EQ(&App::Get(), &first);
    first.Frame(0);
}

}  // namespace
}  // namespace engine
