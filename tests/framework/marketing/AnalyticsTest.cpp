/*
 * Sends events, purchases and profile values through the analytics of a started game and reads the
 * scripted phone's list of calls to see what went out. The helpers sort that list by service or
 * pick the last profile report from it. Some events go out a frame later and the profile when the
 * player leaves, so the tests run frames or go away before they look.
 */
#include <nlohmann/json.hpp>

#include "engine/phone/PhoneScript.h"
#include "engine/run/AppState.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/analytics/AnalyticsFeature.h"
#include "framework/store/ZELKPurchaseAdditionalData.h"
#include "framework/store/ZELKShopItem.h"
#include "framework/store/purchases/PurchaseAnswer.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

using engine::Json;

class AnalyticsTest : public StartedGame {
public:
    void SetUp() override {
        StartedGame::SetUp();
        // The start of the game sends events of its own, which would mix with those of the test.
        engine::PhoneScript().calls.clear();
    }

    static AnalyticsFeature& Analytics() { return *QNGC::Feature<AnalyticsFeature>(); }

    // What each analytics service was sent about one event: {"profile": {...}, "typed": {...}}.
    static Json Heard(const std::string& event) {
        // The part of a call's name before the slash becomes the key, so "profile/send" is stored
        // under "profile". If a service gets the same event twice, the later parameters replace
        // the earlier ones. An event nobody heard gives an empty object.
        Json heard = Json::object();
        for (const Json& call : engine::PhoneScript().calls)
            if (const auto name = call["call"].get<std::string>(); name.ends_with("/send") && call["event"] == event)
                heard[name.substr(0, name.find('/'))] = call["parameters"];
        return heard;
    }
    static Json ReportedProfile() {
        Json values = Json::object();
        for (const Json& call : engine::PhoneScript().calls)
            if (call["call"] == "profile/report" && call["what"] == "profile") {
                // Each report replaces the values of the one before, so the result is the last
                // report alone and not a sum of them all.
                values.clear();
                for (const Json& attribute : call["data"])
                    values[attribute["key"].get<std::string>()] = attribute["value"];
            }
        return values;
    }
};

TEST_F(AnalyticsTest, EachAnalyticsServiceGetsItsKindOfParameters) {
    // The shift is done in 64 bits, as 1 << 40 = 1099511627776 doesn't fit into an int.
    const EventParameters parameters{
        {"text", "a"}, {"small", 5},         {"large", std::int64_t(1) << 40},        {"part", 0.5},
        {"yes", true}, {"nothing", nullptr}, {"nested", EventParameters{{"id", "b"}}}};
    Analytics().SendEvent("mixed", parameters);
    EXPECT_EQ(Heard("mixed").size(), 1u) << "the second service waits for a frame";
    stage.Frames();
    const Json heard = Heard("mixed");
    // Comparing the dumped text checks the order of the parameters too.
    EXPECT_EQ(
        heard["profile"].dump(),
        R"({"text":"a","small":5,"large":1099511627776,"part":0.5,"yes":true,"nothing":null,"nested":{"id":"b"}})");
    // For this service the plain int, the bool and the nested object are left out, while the
    // 64-bit number stays and null turns into the text "null".
    EXPECT_EQ(heard["typed"].dump(), R"({"text":"a","large":1099511627776,"part":0.5,"nothing":"null"})");

    Analytics().PostEvent("posted", {{"player_id", "his own"}}, {.day = true, .currentSession = true, .country = true});
    const Json posted = Heard("posted");
    ASSERT_EQ(posted.size(), 2u) << "a posted event does not wait";
    EXPECT_EQ(posted["typed"]["player_id"], "his own");
    // The additional properties arrive beside the caller's own parameters, the day as text and the
    // session as a number.
    EXPECT_EQ(posted["typed"]["day"], "0");
    EXPECT_EQ(posted["typed"]["session"], 1);

    Analytics().ReportPostInstall();
    stage.Frames();
    EXPECT_TRUE(Heard("post_install_firebase").contains("typed"));
    EXPECT_FALSE(Heard("post_install_firebase").contains("profile"));
}

TEST_F(AnalyticsTest, TestPurchasesAreReportedButNotAsRevenue) {
    ZELKShopItem crystals;
    crystals.IapName = "crystals_1";
    ZELKPurchaseAdditionalData from("bp");
    // This key is the same as the one under which the price is sent, so the two values compete for
    // "amount".
    from.AddCustomInfo("amount", "a second one");
    for (const bool isTest : {true, false}) {
        PurchaseAnswer answer;
        answer.isSandbox = isTest;
        answer.responseData = "receipt";
        Analytics().Purchase(crystals, 0.99, "100", "NEWBIE", from, answer);
    }
    Analytics().PurchaseFailed(crystals, 15, "", "receipt");
    stage.Frames(2);
    EXPECT_EQ(Heard("test_purchase").size(), 2u);
    const Json bought = Heard("purchase");
    ASSERT_EQ(bought.size(), 1u) << "the second service has it from the store";
    EXPECT_EQ(bought["profile"]["receipt"], "receipt");
    EXPECT_EQ(bought["profile"]["source"], "bp");
    EXPECT_EQ(bought["profile"]["amount"], "0.99") << "the first one stays";
    // The number 15 is reported by the name of the error, not as a number.
    EXPECT_EQ(Heard("purchase_failed")["profile"]["errorCode"], "PurchasePriceUpdateFailed");
    int revenues = 0;
    // A matching call adds 1. One sandbox and one real purchase were made, so a total of 1 means
    // that only one of them counted as revenue.
    for (const Json& call : engine::PhoneScript().calls)
        revenues += call["call"] == "profile/report" && call["what"] == "revenue";
    EXPECT_EQ(revenues, 1);
}

TEST_F(AnalyticsTest, ProfileValuesAreSentAgainButCountersOnlyOnce) {
    IAnalyticsAdapter& analytics = *QNGC::Feature<CoreDefaultsFeature>()->AnalyticsAdapter();
    analytics.AddNumberToUserProfile("castles", 3);
    // The second value replaces the first: 4 is reported, not 3 + 4 = 7.
    analytics.AddNumberToUserProfile("castles", 4);
    analytics.AddUserProfileCounter("taps", 2);
    stage.Away(engine::Seconds(1));
    EXPECT_EQ(ReportedProfile()["castles"], 4);
    EXPECT_EQ(ReportedProfile()["taps"], 2);
    // The list of calls isn't cleared between the two absences, so the checks below rely on
    // ReportedProfile using the last report.
    stage.Away(engine::Seconds(1));
    EXPECT_EQ(ReportedProfile()["castles"], 4);
    EXPECT_FALSE(ReportedProfile().contains("taps"));
}

TEST_F(AnalyticsTest, ReturningPlayersAreReportedOnCertainDays) {
    const auto comeBackAfter = [&](float days) {
        engine::AppState::Get().Quit();
        stage.Frames();
        stage.Restart(engine::Seconds(days * 86400));
        WaitForMenu(stage);
        std::string told;
        for (const Json& call : engine::PhoneScript().calls)
            if (call["call"] == "profile/send" && call["event"].get<std::string>().starts_with("open_game_in"))
                told += call["event"].get<std::string>() + " ";
        return told;
    };
    // The time since the first start adds up to 3.1, 3.2, 5.2 and 7.2 days. The last absence is
    // only two days long and still brings the event for seven, so the total decides and not the
    // length of one absence.
    EXPECT_EQ(comeBackAfter(3.1f), "open_game_in_3_days ");
    EXPECT_EQ(comeBackAfter(0.1f), "") << "only once a day";
    EXPECT_EQ(comeBackAfter(2), "") << "there is no event for the fifth day";
    EXPECT_EQ(comeBackAfter(2), "open_game_in_7_days ");
}

}  // namespace
}  // namespace framework
