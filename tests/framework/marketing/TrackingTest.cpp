/*
 * Checks how the game asks for permission to track the player and what it tells its trackers
 * afterwards. A made-up phone replaces the real provider and gives the answer that a test has set;
 * a made-up tracker writes down each "on" or "off". The tests compare the returned status, the
 * events sent and the tracker's notes. The last test uses the Android provider itself.
 */
#include <nlohmann/json.hpp>

#include "engine/phone/PhoneScript.h"
#include "engine/run/AppState.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/tracking/AppTrackingAndroidProvider.h"
#include "framework/marketing/tracking/AppTrackingBaseIosProvider.h"
#include "framework/marketing/tracking/AppTrackingFeature.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

using engine::Json;
using enum AppTrackingAlertRequestStatus;

// A phone that asks the player whether ads may track him. `answer` is what he says then, and in the phone's settings.
class AskingPhone : public AppTrackingBaseIosProvider {
public:
    engine::Task<foundation::AsyncResult<AppTrackingStatus>> GetAppTrackingStatusAsync() override { co_return status; }
    engine::Task<foundation::AsyncResult<std::string>> GetAdvertisingIdAsync() override {
        // The real id is given only after consent, otherwise the default one.
        co_return std::string(status == AppTrackingStatus::Authorized ? "me" : DefaultAdvertisingId);
    }
    engine::Task<foundation::AsyncResult<AppTrackingStatus>> RequestAppTrackingAuthorizationAsync() override {
        status = answer;
        co_return status;
    }
    void RequestAppTrackingSystemSettings() override { status = answer; }

    // At first the phone has no decision, and the player would agree if he were asked. Setting
    // `status` alone stands for a decision made elsewhere; `answer` takes effect only when the
    // phone or its settings are asked.
    AppTrackingStatus status = AppTrackingStatus::Undefined, answer = AppTrackingStatus::Authorized;
};

class Tracker : public IAppTracker {
public:
    // The tracker only refers to the text, which belongs to the test.
    explicit Tracker(std::string& told) : told(told) {}
    void SetTrackingStatus(bool enabled) override { told += enabled ? "on " : "off "; }

private:
    std::string& told;
};

class TrackingTest : public StartedGame {
public:
    void SetUp() override {
        StartedGame::SetUp();
        auto own = std::make_unique<AskingPhone>();
        // The feature takes over the provider in the next step, so the plain pointer is kept to
        // change the phone's answers later. It is valid as long as the feature holds this
        // provider.
        phone = own.get();
        Feature().SetProvider(std::move(own));
        Feature().trackers.push_back(std::make_unique<Tracker>(followed));
        // With these limits at 0 no test has to play or wait before the first request.
        Change("min_online_time", 0);
        Change("min_offline_time", 0);
        Change("min_session_time", 0);
        engine::PhoneScript().calls.clear();
    }
    static AppTrackingFeature& Feature() { return *QNGC::Feature<AppTrackingFeature>(); }
    void Change(const char* key, const Json& value) {
        // The list keeps growing and is applied as a whole. Operations run in order, so a later
        // value for the same key wins, as when "enabled" goes from false to true. "replace" needs
        // a key that already exists.
        patch.push_back({{"op", "replace"}, {"path", std::string("/") + key}, {"value", value}});
        ASSERT_TRUE(Feature().ApplyConfigurationPatch(patch));
    }
    AppTrackingAlertRequestStatus Ask(const char* button = nullptr) {
        std::optional<AppTrackingAlertRequestStatus> status;
        const auto ask = [&]() -> engine::Task<> {
            status = co_await Feature().TryToRequestAppTrackingAuthorization();
        };
        const auto asking = engine::App::Get().Start(ask());
        // The alert must be there before its button can be tapped.
        stage.Advance(engine::Seconds(0.5f));
        if (button)
            Tap(button);
        stage.Advance(engine::Seconds(1));
        // Undefined means that the request hasn't finished within this time, for example because
        // an alert is still open.
        return status.value_or(Undefined);
    }
    static std::string Events() {
        std::string all;
        for (const Json& call : engine::PhoneScript().calls)
            if (call["call"] == "profile/send")
                if (const auto name = call["event"].get<std::string>(); name.starts_with("app_tracking_"))
                    all += name.substr(13) + " ";
        // Clearing the calls makes each check see only what happened since the previous one.
        engine::PhoneScript().calls.clear();
        return all;
    }

    AskingPhone* phone = nullptr;
    std::string followed;
    Json patch = Json::array();
};

TEST_F(TrackingTest, ExplainsTheRequestBeforeThePhoneAsks) {
    EXPECT_EQ(Ask("Buttons/No"), AppTrackingDecisionDelayed);
    EXPECT_EQ(Events(), "alert_view alert_delayed ");
    EXPECT_EQ(Ask(), NotEnoughTimePassedFromPreviousAttempt);
    Change("time_between_alerts", 0);
    EXPECT_EQ(Ask("Buttons/Yes"), AppTrackingAuthorized);
    EXPECT_EQ(Events(), "alert_view alert_allowed system_alert_allowed ");
    EXPECT_EQ(followed, "on ");
    EXPECT_EQ(Ask(), AppTrackingAuthorized) << "without another question";

    // The phone has a refusal on record now, so consent has to come through its settings, where
    // `answer` still says yes.
    phone->status = AppTrackingStatus::Denied;
    EXPECT_EQ(Ask("Buttons/Yes"), AppTrackingAuthorizedAfterSettings);
    EXPECT_EQ(Events(), "alert_view alert_allowed settings_allowed ");
    phone->status = phone->answer = AppTrackingStatus::Denied;
    EXPECT_EQ(Ask("Buttons/Yes"), AppTrackingDeniedAfterSettings);
    // Three decisions were passed on: by the phone's question, then twice by the settings. The
    // request that was answered without an alert adds nothing.
    EXPECT_EQ(followed, "on on off ");
}

TEST_F(TrackingTest, NoAnswerIsNotTakenAsConsent) {
    // Returns what the tracker has heard during this start and empties the notes for the next one.
    const auto start = [&] {
        engine::App::Get().Start(Feature().TryToStartInitRequest());
        stage.Advance(engine::Seconds(0.5f));
        return std::exchange(followed, {});
    };
    Change("request_on_init", true);
    Change("enabled", false);
    EXPECT_EQ(start(), "") << "nobody was asked";
    Change("enabled", true);
    // The alert is open and unanswered at this point, so the tracker must not have heard anything
    // yet, not even "off".
    EXPECT_EQ(start(), "");
    PressBack();  // counts as "not now"
    EXPECT_EQ(Events(), "alert_view alert_delayed ");
    EXPECT_EQ(followed, "");
    // The consent is now on record in the phone, so the next start passes it on without a tap.
    phone->status = AppTrackingStatus::Authorized;
    EXPECT_EQ(start(), "on ");
}

TEST_F(TrackingTest, AnAndroidPhoneReportsItsIdFromAnyThread) {
    AppTrackingAndroidProvider provider;
    std::string told;
    const auto ask = [&]() -> engine::Task<> {
        const auto id = co_await provider.GetAdvertisingIdAsync();
        told += id.Success() ? "id " : id.ErrorMessage() + " ";
    };
    engine::PhoneScript().Next("tracking/id", "elsewhere");
    engine::App::Get().Start(ask());
    engine::App::Get().Start(ask());
    // No frame has run yet: the first request is still waiting, and the second is turned down at
    // once because of it.
    EXPECT_EQ(told, "There is active request ");
    stage.Frames(2);
    // The first request must be finished by now, or this one would be turned down as well and
    // never reach the phone.
    engine::PhoneScript().Next("tracking/id", {{"error", "no services"}});
    engine::App::Get().Start(ask());
    stage.Frames(3);
    EXPECT_EQ(told, "There is active request id no services ");
}

}  // namespace
}  // namespace framework
