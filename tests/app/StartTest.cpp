/*
 * Starts the game on a Stage while servers, the phone, features or content fail, and checks that
 * it reaches the menu, either by itself or after a tap on the alert's button. Two test features
 * take the places of AppTracking and Rate for the whole suite. The framework creates them from
 * their types alone, so the tests steer them through static members, which SetUp resets. Those
 * members are set before the Stage is built, and answers for the first start are scripted in the
 * Stage's second argument.
 */
#include <filesystem>
#include <fstream>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "app/Classes.h"
#include "engine/base/Error.h"
#include "engine/data/Files.h"
#include "engine/data/TempFolder.h"
#include "engine/objects/Scenes.h"
#include "engine/phone/PhoneScript.h"
#include "engine/probe/Finger.h"
#include "engine/probe/VisibleWidgets.h"
#include "engine/run/AppState.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/core/features/FeatureKinds.h"
#include "framework/core/features/IFeatureStorage.h"
#include "services/LocalService.h"
#include "tests/framework/started/OwnContent.h"
#include "tests/stage/Stage.h"

namespace app {
namespace {

namespace fs = std::filesystem;

using engine::Stage;
using framework::Feature;
using framework::FeatureDependencyType;

// Replaces one of the game's features. The test decides how it starts.
class TestFeature : public Feature {
public:
    // Only the AppTracking feature uses this up, by one with each failed start. The Rate feature
    // ignores it.
    static inline int failuresLeft = 0;
    static inline bool isWaiting = false;  // true: the two features wait for each other

    TestFeature(FeatureDependencyType kind, FeatureDependencyType other)
        : Feature(kind, "Test Feature"), other(other) {}

    // The mask is computed at each call, so a test can close the circle of two features and open
    // it again later.
    std::vector<FeatureDependencyType> DependencyMask() const override {
        return isWaiting ? std::vector{other} : std::vector<FeatureDependencyType>();
    }

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const framework::FeaturesInitOptions&,
                                                        framework::IFeatureStorage&) override {
        // Waiting a frame makes the result arrive later, not within the call that starts the
        // feature.
        co_await engine::NextFrame();
        if (Kind() != FeatureDependencyType::AppTracking || failuresLeft == 0)
            co_return foundation::AsyncResult<>();
        // Failures alternate between the two ways a feature can report them. From 3, the count
        // falls to 2 and an error is returned, then to 1 and an exception is thrown, then to 0 and
        // an error is returned again.
        if (--failuresLeft % 2)
            throw engine::Error("It failed in its own way.");
        co_return foundation::AsyncResult<>(7, "It failed.");
    }

    const FeatureDependencyType other;
};
class FirstFeature : public TestFeature {
public:
    FirstFeature() : TestFeature(FeatureDependencyType::AppTracking, FeatureDependencyType::Rate) {}
};
class SecondFeature : public TestFeature {
public:
    SecondFeature() : TestFeature(FeatureDependencyType::Rate, FeatureDependencyType::AppTracking) {}
};

class StartTest : public testing::Test {
public:
    static void SetUpTestSuite() {
        RegisterClasses();
        framework::FeatureKinds::Get()
            .Add<FirstFeature>(FeatureDependencyType::AppTracking)
            .Add<SecondFeature>(FeatureDependencyType::Rate);
    }
    // Static members outlive a test, so a test that stopped halfway would otherwise spoil the next
    // one.
    void SetUp() override { TestFeature::failuresLeft = 0, TestFeature::isWaiting = false; }

    // Compares only the end of the path, so callers needn't know the objects above it.
    static bool IsSeen(const Stage& stage, std::string_view end) {  // true only if the widget can also be tapped
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
            if (widget.path.ends_with(end) && widget.coveredBy.empty() && widget.interactable)
                return true;
        return false;
    }
    static bool HasMenu(const Stage& stage) { return IsSeen(stage, "Menu/Fight"); }
    static bool HasAlert(const Stage& stage) { return IsSeen(stage, "Alerts/Error/Panel/Buttons/Yes"); }
    static void TryAgain(Stage& stage) { engine::Finger(*stage.app).Tap("Error/Panel/Buttons/Yes"); }
};

TEST_F(StartTest, GoesOnWithoutATrustworthyServer) {
    // Each case starts a new game: no answer, an error status, a body that can't be parsed, and a
    // well-formed answer with a wrong key.
    const struct {
        const char* what;
        engine::Json answer;
    } cases[] = {
        {"dead", "silent"},
        {"broken", {{"$status", 500}}},
        {"not even JSON", {{"$body", "<html>"}}},
        {"signed by somebody else",
         {{"response", {{"time", "4000000000"}, {"out_key", "0123456789abcdef0123456789abcdef"}}}}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        Stage stage({.scene = "Start"}, [&] { services::Local("time").script.Next("api/gettime", c.answer, 0); });
        EXPECT_TRUE(stage.Until([&] { return HasMenu(stage); }));
        EXPECT_FALSE(framework::TimeModule::IsValid());
        // The last case offers 4'000'000'000 seconds, which lies in 2096. The limit lies in 2033,
        // so a clock that took over the offered time would fail here.
        EXPECT_LT(framework::TimeModule::ActualTime(), 2'000'000'000) << "nobody believes that answer";
    }
}

// The phone is connected to a network, for example in a train, but no answers arrive.
TEST_F(StartTest, ADeadNetworkCostsOneWaitNotMany) {
    // Five questions to the services and three to the phone stay silent. The whole start must
    // still fit into the 14 seconds below, which it couldn't if the waits added up without limit.
    Stage stage({.scene = "Start"}, [] {
        const std::pair<const char*, const char*> questions[] = {{"time", "api/gettime"},
                                                                 {"backend", "firstcheck"},
                                                                 {"backend", "version/check"},
                                                                 {"place", "json/"},
                                                                 {"game", "player/create"}};
        for (const auto& [service, question] : questions)
            services::Local(service).script.Next(question, "silent", 0);
        for (const char* question : {"games/list", "games/open", "billing/start"})
            engine::PhoneScript().Next(question, "silent", 0);
    });
    // The sign-in is silenced at the end of the first round, so it affects only the second. The
    // names are just labels for a failed check.
    for (const char* signIn : {"quick", "silent"}) {
        stage.Advance(engine::Seconds(14));
        EXPECT_TRUE(HasMenu(stage)) << signIn;
        stage.Restart();
        engine::PhoneScript().Next("games/signIn", "silent", 0);
    }
}

TEST_F(StartTest, StartsWithoutAnAnswerFromThePhone) {
    Stage stage({.scene = "Start"}, [] { engine::PhoneScript().Next("crashes/check", "silent"); });
    EXPECT_TRUE(stage.Until([&] { return HasMenu(stage); }));
}

TEST_F(StartTest, AFeatureThatFailsIsStartedAgainByTheAlertsButton) {
    // Three failures need three taps. The fourth start finds the count at 0 and succeeds.
    TestFeature::failuresLeft = 3;
    Stage stage({.scene = "Start"});
    for (int times = 0; times < 3; ++times) {
        ASSERT_TRUE(stage.Until([&] { return HasAlert(stage); })) << times;
        EXPECT_FALSE(HasMenu(stage));
        EXPECT_FALSE(stage.TakeErrors().empty());
        TryAgain(stage);
        // The old alert must be gone at once, or the next round would take it for a new one.
        EXPECT_FALSE(HasAlert(stage));
    }
    EXPECT_TRUE(stage.Until([&] { return HasMenu(stage); }));
}

TEST_F(StartTest, DataThatWasBrokenIsReadAgainByTheAlertsButton) {
    const engine::TempFolder folder;
    const fs::path content = folder.Path() / "content", castles = content / "config" / "castles.json";
    // The test works on a copy, because it breaks a file and the other tests read the real
    // content.
    fs::copy("content", content, fs::copy_options::recursive);
    fs::rename(castles, folder.Path() / "castles.json");
    // The file is valid JSON, but holds a number as its castles. The temporary stream closes at
    // the end of this statement, so the text is on the disk before the game starts.
    std::ofstream(castles) << R"({"meta_castles": 7})";
    Stage stage({.scene = "Start", .content = content});
    ASSERT_TRUE(stage.Until([&] { return HasAlert(stage); }));
    EXPECT_THAT(stage.TakeErrors().front(), testing::HasSubstr("castles.json"));
    // Renaming puts the good file over the broken one, so the tap must read the disk again to
    // succeed.
    fs::rename(folder.Path() / "castles.json", castles);
    TryAgain(stage);
    EXPECT_TRUE(stage.Until([&] { return HasMenu(stage); }));
}

TEST_F(StartTest, FeaturesThatWaitForEachOtherDoNotHangTheGame) {
    TestFeature::isWaiting = true;
    Stage stage({.scene = "Start"});
    ASSERT_TRUE(stage.Until([&] { return HasAlert(stage); }));
    // The circle may be found from either of its two features, so both orders are right.
    EXPECT_THAT(stage.TakeErrors().front(), testing::AnyOf(testing::HasSubstr("[Rate] <-> [AppTracking]"),
                                                           testing::HasSubstr("[AppTracking] <-> [Rate]")));
    TestFeature::isWaiting = false;
    TryAgain(stage);
    EXPECT_TRUE(stage.Until([&] { return HasMenu(stage); }));
}

// A game may require a server from time to time. Ours doesn't.
TEST_F(StartTest, AServerCanBeRequiredEveryTwoDays) {
    const framework::OwnContent content;
    const std::string unlimited = "\"maxOfflineTime\": 0";
    std::string config = engine::Files::Read("content/records/GCConfig.json").value();
    // The text must stand in the file exactly like this. If it doesn't, find returns npos and
    // replace throws, so the test can't go on with an unchanged config. 172800 is 2 * 24 * 3600
    // seconds.
    content.Write("records/GCConfig.json",
                  config.replace(config.find(unlimited), unlimited.size(), "\"maxOfflineTime\": 172800"));
    Stage stage({.scene = "Start", .content = content.Path()});
    ASSERT_TRUE(stage.Until([&] { return HasMenu(stage); }));
    // This follows the first menu, so that start still had its answer. The two errors are for the
    // start after the break and for the first tap; the second tap gets a proper answer.
    services::Local("time").script.Next("api/gettime", {{"$status", 503}}, 2);
    // Quitting and running the frames lets the game save before it ends. The 49 hours that follow
    // are one more than the config allows.
    engine::AppState::Get().Quit();
    stage.Frames();
    stage.Restart(engine::Seconds(49 * 3600));
    for (int times = 0; times < 2; ++times) {
        ASSERT_TRUE(stage.Until([&] { return HasAlert(stage); })) << times;
        EXPECT_FALSE(stage.TakeErrors().empty());
        TryAgain(stage);
    }
    EXPECT_TRUE(stage.Until([&] { return HasMenu(stage); }));
}

}  // namespace
}  // namespace app
