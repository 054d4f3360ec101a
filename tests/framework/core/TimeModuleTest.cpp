#include <gtest/gtest.h>
#include <limits>
#include <nlohmann/json.hpp>
#include <string>

#include "engine/core/App.h"
#include "engine/data/JsonArchive.h"
#include "engine/phone/PhoneScript.h"
#include "engine/run/AppState.h"
#include "framework/core/TimeModule.h"
#include "services/LocalService.h"
#include "tests/stage/Stage.h"

namespace framework {
namespace {

using engine::Seconds;

class TimeModuleTest : public testing::Test {
public:
    TimeModuleTest() {
        updates = clock.ChronometerUpdated.Subscribe(
            [this](ChronometerEventType event) { told += std::to_string(static_cast<int>(event)); });
        ticks = clock.Ticked.Subscribe([this](const ChronometerTick& tick) {
            if (tick.OfflineTick)
                told += "+" + std::to_string(tick.DeltaSeconds);
        });
    }
    void Ask() {
        engine::App::Get().Start([](TimeModule& clock) -> engine::Task<> { co_await clock.Validate(); }(clock));
        stage.Frames(2);
    }
    std::string Told() { return std::exchange(told, {}); }
    engine::Json Save() {
        engine::JsonWriter writer;
        clock.DescribeState(writer);
        return std::move(writer.Result());
    }
    void Load(const engine::Json& saved) {
        engine::JsonReader reader(saved, "a save");
        clock.DescribeState(reader);
    }

    engine::Stage stage;
    TimeModule& clock = TimeModule::Instance();
    std::string told;
    engine::Subscription updates, ticks;
};

TEST_F(TimeModuleTest, ShortPausesNeedNoServer) {
    EXPECT_EQ(TimeModule::ActualTime(), static_cast<std::int64_t>(stage.utc)) << "nobody else has told it yet";
    Ask();
    EXPECT_TRUE(TimeModule::IsValid());
    EXPECT_EQ(Told(), "2");
    stage.Away(Seconds(100));
    EXPECT_EQ(Told(), "+100");
    EXPECT_TRUE(TimeModule::IsValid());
    EXPECT_EQ(clock.AfterResumeTime(), 100);

    const std::int64_t before = TimeModule::ActualTime();
    stage.Away(Seconds(120));
    EXPECT_EQ(Told(), "1+120");
    EXPECT_FALSE(TimeModule::IsValid());
    EXPECT_EQ(TimeModule::ActualTime(), before + 120) << "it is still the best that anybody knows";
    stage.Frames(2);
    EXPECT_EQ(Told(), "2");
}

TEST_F(TimeModuleTest, KnowsWhenTheDeviceWasRestarted) {
    Ask();
    const std::int64_t before = TimeModule::TotalTime();
    engine::AppState::Get().SetPaused(true);
    stage.sinceBoot = 5;
    engine::AppState::Get().SetPaused(false);
    EXPECT_EQ(Told(), "21");
    EXPECT_EQ(TimeModule::TotalTime(), before);
}

TEST_F(TimeModuleTest, AnAnswerFromBeforeAPauseIsCorrected) {
    engine::App::Get().Start([](TimeModule& clock) -> engine::Task<> { co_await clock.Validate(); }(clock));
    stage.Away(Seconds(100));
    stage.Frames(3);
    EXPECT_TRUE(TimeModule::IsValid());
    EXPECT_NEAR(TimeModule::ActualTime() - TimeModuleParams().serverTimeDelay, stage.utc, 1);
}

TEST_F(TimeModuleTest, ReportsWhyTheTimeIsUnknown) {
    TimeModuleParams strict;
    strict.workWithoutInternet = false;
    clock.Init(strict);
    auto& service = services::Local("time");
    service.script.Next("api/gettime", {{"$status", 500}});
    Ask();
    service.script.Next("api/gettime", {{"response", {{"time", "5000"}, {"out_key", "no"}}}});
    Ask();
    EXPECT_EQ(Told(), "34");
}

// A phone that has just woken up may have no network yet.
TEST_F(TimeModuleTest, AsksAgainUntilAServerAnswers) {
    services::Local("time").script.Next("api/gettime", {{"$status", 503}}, 3);
    Ask();
    EXPECT_EQ(Told(), "5");
    stage.Advance(Seconds(70));
    EXPECT_EQ(Told(), "55");
    EXPECT_FALSE(TimeModule::IsValid());
    stage.Advance(Seconds(600));
    EXPECT_EQ(Told(), "2") << "then no more";
    EXPECT_TRUE(TimeModule::IsValid());
}

// A save contains the seconds since the device's last start, which mean nothing on another device. Here, a phone's save
// is also loaded on a tablet.
TEST_F(TimeModuleTest, TheSaveOfAnotherDeviceDoesNotAdvanceTheTime) {
    constexpr int month = 30 * 24 * 3600;
    Ask();
    const engine::Json saved = Save();
    const std::int64_t before = TimeModule::TotalTime();
    for (const char* device : {"phone", "tablet"}) {
        if (device == std::string("tablet"))
            engine::PhoneScript().Next("device/data", {{"id", device}}, 0);
        stage.Away(Seconds(month));
        ASSERT_FALSE(TimeModule::IsValid());
        Load(saved);
        EXPECT_EQ(TimeModule::TotalTime() - before, device == std::string("tablet") ? 0 : month) << device;
    }
}

TEST_F(TimeModuleTest, AnEditedSaveGivesNothing) {
    stage.Advance(Seconds(30));
    engine::Json saved = Save();
    EXPECT_EQ(saved["ltsvtm"], "NULL");
    saved["tt"] = "900000|1|1";
    Load(saved);
    EXPECT_EQ(TimeModule::TotalTime(), 0);

    for (const std::int64_t edited :
         {std::numeric_limits<std::int64_t>::min(), std::numeric_limits<std::int64_t>::max()}) {
        saved["stofft"] = edited;
        Load(saved);
        engine::App::Get().Start([](TimeModule& clock) -> engine::Task<> { co_await clock.CheckOffline(); }(clock));
        EXPECT_EQ(Save()["stofft"], 0);
    }
}

}  // namespace
}  // namespace framework
