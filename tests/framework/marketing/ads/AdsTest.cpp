/*
 * Orders films and pages from the ads manager while the scripted phone plays them, breaks them off
 * or stays silent. Each order must end in one success, skip or failure, and the manager must keep
 * loading ads without piling up attempts. Show collects the callbacks of one order, and Told
 * collects the analytics events. Two further tests cover the choice of a network by weight and the
 * reading of ids from a property list.
 */
#include <gtest/gtest.h>
#include <map>
#include <nlohmann/json.hpp>
#include <optional>

#include "engine/base/Random.h"
#include "engine/phone/Ads.h"
#include "engine/phone/PhoneScript.h"
#include "framework/marketing/ads/AdsManager.h"
#include "framework/marketing/ads/SkAdNetwork.h"
#include "framework/marketing/analytics/IAnalyticsAdapter.h"
#include "tests/stage/Stage.h"

namespace framework {
namespace {

using engine::Json;
using engine::PhoneScript;
using engine::Seconds;

// Only applovin_max has placement ids. huawei has the higher weight for films but an empty entry,
// so it must be passed over. The country "XX" has a distribution of its own without any network.
constexpr const char* served = R"({
    "rewarded_distribution": {"default": {"applovin_max": 1, "huawei": 3}, "XX": {}},
    "interstitial_distribution": {"default": {"applovin_max": 1}},
    "huawei": {}, "google": null,
    "applovin_max": {"rewarded_placement_id_android": "films", "interstitial_placement_id_android": "pages"}})";

class Told : public IAnalyticsAdapter {
public:
    void PostEvent(const std::string& name, EventParameters parameters, AdditionalProps more) override {
        // A plus sign after the parameters marks an event that was sent with the country, so a
        // comparison of the text covers that too.
        events += name + parameters.ToJson().dump() + (more.country ? "+ " : " ");
    }
    void AddUserProfileCounter(const std::string&, double) override {}
    void AddStringToUserProfile(const std::string&, const std::string&) override {}
    void AddBoolToUserProfile(const std::string&, bool) override {}
    void AddNumberToUserProfile(const std::string&, double) override {}
    std::string Take() { return std::exchange(events, {}); }

private:
    std::string events;
};

class AdsTest : public testing::Test {
public:
    AdsTest() { Begin(); }

    void Begin(const std::string& country = "de", const std::string& config = served) {
        // A manager from an earlier call is destroyed first, so a test can begin again with
        // another country or config.
        ads.emplace(AdsSettings{}, config, country, nullptr);
        // The adapter and the listener are attached before Begin, so they miss nothing of what it
        // sets off.
        ads->SetAnalyticsAdapter(&told);
        ads->OnRewardedAdIsReady.Connect(&*ads, [this](bool now) { isReady = now; });
        ads->Begin();
        stage.Advance(Seconds(2));
    }
    void Restart() {
        // The manager has to go before the stage on which it runs is started anew.
        ads.reset();
        stage.Restart();
        Begin();
    }

    struct Heard {
        std::string all;
        // Success, skip and failure are outcomes; a click or the name of the platform isn't.
        // Rewards are counted apart to catch a success that comes twice.
        int outcomes = 0, rewards = 0;
    };
    std::shared_ptr<Heard> Show(bool isFilm, const std::string& source = "ads_chest") {
        // The callbacks share this record and keep it alive, since they may come long after Show
        // has returned, or after the test has dropped it.
        const auto heard = std::make_shared<Heard>();
        const auto hear = [heard](const std::string& what, bool isOutcome) {
            heard->all += what + " ";
            heard->outcomes += isOutcome;
        };
        const auto onPlatform = [hear](const std::string& platform) { hear("on " + platform, false); };
        const auto onSuccess = [hear, heard](const std::string&) {
            hear("success", true);
            ++heard->rewards;
        };
        const auto onFail = [hear](std::int64_t code, const std::string&) {
            hear("fail " + std::to_string(code), true);
        };
        const auto onClick = [hear] { hear("click", false); };
        // A page has no callback for skipping, so it can end only in success or failure.
        if (isFilm)
            ads->ShowRewarded(
                onPlatform, onSuccess, [hear] { hear("skip", true); }, onClick, onFail, source);
        else
            ads->ShowInterstitial(onPlatform, onSuccess, onClick, onFail, source);
        return heard;
    }
    static int Calls(const char* name) {
        int count = 0;
        for (const Json& call : PhoneScript().calls)
            count += call["call"] == name;
        return count;
    }

    // The manager is declared last and so destroyed first, while the stage, the adapter and
    // isReady that it uses still exist.
    engine::Stage stage{{.step = 0.1f}};
    Told told;
    bool isReady = false;
    std::optional<AdsManager> ads;
};

TEST_F(AdsTest, EachAdHasOneOutcomeAndReportsItsSteps) {
    const std::string request = R"(ads_rew_request{"source":"ads_chest"} )";
    const std::string start = request + R"(ads_rew_start{"platform":"applovin_max"}+ )";
    // `phone` is what the phone does with the ad: null lets it run to its end, a text names
    // another course, and a number is the code of a failure.
    const struct {
        bool isFilm;
        Json phone;
        std::string heard, events;
    } cases[] = {
        {true, nullptr, "on applovin_max success ",
         start +
             R"(ads_rew_view{"platform":"applovin_max","source":"ads_chest"}+ ads_view{"platform":"applovin_max"}+ )"},
        {true, "skipped", "on applovin_max skip ", start + R"(ads_rew_skip{"platform":"applovin_max"}+ )"},
        {true, "clicked", "on applovin_max click success ",
         start + R"(ads_rew_click{"platform":"applovin_max"}+ )" +
             R"(ads_rew_view{"platform":"applovin_max","source":"ads_chest"}+ ads_view{"platform":"applovin_max"}+ )"},
        {true, "elsewhere", "on applovin_max success ",
         start +
             R"(ads_rew_view{"platform":"applovin_max","source":"ads_chest"}+ ads_view{"platform":"applovin_max"}+ )"},
        {true, 7, "on applovin_max fail 7 ",
         start +
             R"(ads_rew_error{"error":"Code: 7; Message: Fail display event rewarded","platform":"applovin_max"}+ )"},
        {false, nullptr, "on applovin_max success ",
         R"(ads_int_request{"source":"ads_chest"} ads_int_start{"platform":"applovin_max"}+ )"
         R"(ads_int_view{"platform":"applovin_max"}+ ads_view{"platform":"applovin_max"}+ )"},
        {false, 7, "on applovin_max fail 7 ",
         R"(ads_int_request{"source":"ads_chest"} ads_int_start{"platform":"applovin_max"}+ )"
         R"(ads_int_error{"error":"Code: 7; Message: Error display interstitial","platform":"applovin_max"}+ )"},
    };
    for (const auto& c : cases) {
        // This also checks the case before: its last three seconds must have been enough to load a
        // new film.
        ASSERT_TRUE(isReady);
        if (!c.phone.is_null())
            PhoneScript().Next("ads/show", c.phone);
        const auto heard = Show(c.isFilm);
        stage.Advance(Seconds(3));
        EXPECT_EQ(heard->all, c.heard);
        EXPECT_EQ(told.Take(), c.events);
    }
    // Four of the seven cases ended in success, three films and one page. Skipped and failed ads
    // don't count.
    EXPECT_EQ(ads->ViewCounter(), 4);

    // The next view is the tenth, which has an event of its own.
    ads->SetViewCounter(9);
    Show(true, "");
    EXPECT_EQ(Show(true)->all, "fail -2 ") << "one runs already";
    stage.Advance(Seconds(3));
    const std::string events = told.Take();
    EXPECT_TRUE(events.starts_with(R"(ads_rew_request{"source":"unknown"})"));
    EXPECT_NE(events.find("ads_10_watched{}+"), std::string::npos);

    // The config writes the country in capitals, so case must not matter. Its empty distribution
    // must also win over the default one.
    Begin("xx");
    told.Take();
    EXPECT_EQ(Show(true)->all, "fail -2 ") << "nobody serves it there";
    Begin("de", "damaged");
    stage.TakeErrors();
    told.Take();
    EXPECT_EQ(Show(true)->all, "fail -1 ");
    // Without a readable config there is no distribution, yet the request is reported before its
    // error.
    EXPECT_EQ(told.Take(), request + R"(ads_rew_error{"error":"No distribution for show","platform":"unknown"}+ )");
}

// Ten thousand random cases: an ad can't be loaded or shown, it is closed early, the player is away, or the game ends.
TEST_F(AdsTest, RandomFailuresNeitherRepeatARewardNorPileUpRetries) {
    // The fixed seed repeats the same rounds in each run, so a failing round can be found again by
    // its number.
    engine::Random dice(29);
    int shows = 0, seen = 0, rewards = 0, most = 0;
    for (int round = 0; round < 10'000; ++round) {
        // In a quarter of the rounds a load goes wrong: it fails with 204 or takes 5 seconds.
        if (dice.Range(0, 4) == 0)
            PhoneScript().Next("ads/load", dice.Range(0, 2) ? Json(204) : Json{{"seconds", 5}});
        for (int asked = dice.Range(0, 3); asked > 0; --asked)
            ads->TryToLoadRewardedAds();
        // Range leaves out its upper end, so the index runs from 0 to 5. Null is listed twice to
        // make an undisturbed ad more likely.
        const Json phone[] = {nullptr, nullptr, "skipped", "clicked", "elsewhere", 3};
        if (const Json& how = phone[dice.Range(0, 6)]; !how.is_null())
            PhoneScript().Next("ads/show", how);

        const int before = Calls("ads/load");
        const bool isFilm = dice.Range(0, 4) > 0;
        const auto heard = Show(isFilm);
        ++shows;
        stage.Advance(Seconds(dice.Range(0.f, 1.5f)));
        // Of 40 values, 8 close the ad early, 6 send the player away for up to a minute, and one
        // ends the game. The rest leave the ad alone.
        const int event = dice.Range(0, 40);
        if (event < 8)
            engine::Ads::Get().Close();
        else if (event < 14)
            stage.Away(Seconds(dice.Range(0.f, 60.f)));
        if (event == 20) {
            ads.reset();
            // The game may end before the ad does, so having no outcome is allowed here, but two
            // never are.
            EXPECT_LE(heard->outcomes, 1);
            rewards += heard->rewards, seen += heard->rewards;  // a reward that was given before the game ended is kept
            Restart();
            // The restart has begun a new list of calls, so the count from before this round can't
            // be used any more.
            continue;
        }
        stage.Advance(Seconds(3));
        most = std::max(most, Calls("ads/load") - before);
        // After the extra three seconds each order must be settled, whatever has disturbed it.
        ASSERT_EQ(heard->outcomes, 1) << "round " << round << ": " << heard->all;
        rewards += heard->rewards;
        seen += heard->all.find("success") != std::string::npos;
        // An order that failed early never used its scripted answer, which would otherwise change
        // a later round.
        while (PhoneScript().Take("ads/show")) {
        }
    }
    EXPECT_EQ(rewards, seen);
    EXPECT_GT(seen, shows / 4) << "most orders must let some of them come to their end";
    EXPECT_LE(most, 12);

    PhoneScript().Next("ads/load", 204, 0);
    // If each request started its own series of retries, fifty of them would run side by side from
    // here on.
    for (int i = 0; i < 50; ++i)
        ads->TryToLoadRewardedAds();
    stage.Advance(Seconds(10));
    // Counting begins ten seconds later, so the burst itself is left out and only the steady
    // retries are measured.
    const int before = Calls("ads/load");
    stage.Advance(Seconds(60));
    EXPECT_LE(Calls("ads/load") - before, 16) << "one try every three seconds, however many have asked";
}

TEST_F(AdsTest, AnAdThatNeverStartsDoesNotBlockTheNext) {
    for (const bool isFilm : {true, false}) {
        PhoneScript().Next("ads/show", "silent");
        const auto silent = Show(isFilm);
        // Within this time the manager must give up on the silent phone. If it went on waiting,
        // the next order would fail because one is still running.
        stage.Advance(Seconds(12));
        EXPECT_EQ(silent->all, "on applovin_max fail -1 ");
        const auto next = Show(isFilm);
        stage.Advance(Seconds(3));
        EXPECT_EQ(next->all, "on applovin_max success ");
    }
}

TEST_F(AdsTest, AnAdsRewardMayArriveAfterItHasClosed) {
    const engine::AdReport film{.kind = engine::AdKind::Rewarded, .unit = "films"};
    for (const bool pays : {true, false}) {
        // The phone raises nothing by itself, so the test decides when the film is shown, hidden
        // and rewarded.
        PhoneScript().Next("ads/show", "silent");
        const auto heard = Show(true);
        engine::Ads::Get().onShown.Raise(film);
        // This is far longer than the manager waits for an ad to start, so a film that has started
        // must not be given up.
        stage.Advance(Seconds(30));
        engine::Ads::Get().onHidden.Raise(film);
        // The reward comes half a second after the closing and must still count. Without it the
        // order has to end as a skip in the time that follows.
        stage.Advance(Seconds(0.5f));
        if (pays)
            engine::Ads::Get().onRewarded.Raise(film);
        stage.Advance(Seconds(3));
        EXPECT_EQ(heard->all, pays ? "on applovin_max success " : "on applovin_max skip ");
    }
}

TEST_F(AdsTest, WeightsDecideWhichNetworkIsAskedFirst) {
    const auto firsts = [](const Json& weights) {
        Distribution distribution{engine::JsonView(weights)};
        std::map<std::string_view, int> count;
        std::vector<std::string_view> names;
        for (int i = 0; i < 2000; ++i) {
            distribution.PrioritizeAds(names);
            // An empty list, where no network may be asked, is counted under the empty name.
            ++count[names.empty() ? "" : names.front()];
        }
        return count;
    };
    // Sharing by weight would give applovin_max 20000 of 30005, about 1333 of 2000. It must come
    // first each time, so weights this large set a fixed order.
    const Json forced = {{"google", 5}, {"huawei", 10000}, {"applovin_max", 20000}};
    EXPECT_EQ(firsts(forced)["applovin_max"], 2000);
    const Json twice = {{"applovin_max", 2}, {"google", 1}, {"facebook", 0}, {"engad", nullptr}};
    // The expected share is three quarters, not two thirds. That is the result if each network
    // draws a number up to its weight and the highest goes first: half of the draws up to 2 are
    // above 1 and win, and the other half win every second time.
    EXPECT_NEAR(firsts(twice)["applovin_max"], 1500, 80);
    EXPECT_EQ(firsts(twice)["facebook"], 0);
    // A negative weight takes the network off the list, so nobody is left to ask.
    const Json closed = {{"applovin_max", -1}};
    EXPECT_EQ(firsts(closed)[""], 2000);
    EXPECT_FALSE(Distribution{engine::JsonView(twice)}.IsModuleAvailable("huawei"));
}

TEST(SkAdNetworkTest, ReadsTheIdsOfAPropertyList) {
    SkAdNetworkXmlFile file;
    // Each dict gives at most one id, its first text. The second dict has only a key and the third
    // an empty text, so both are left out, and "other" is ignored because "second" comes before
    // it.
    file.textAsset = R"(<?xml version="1.0"?><!DOCTYPE plist [<!ENTITY file SYSTEM "file:///etc/passwd">]>
        <plist><array><dict><key>id</key><string>first</string></dict><dict><key>id</key></dict>
        <dict><string/></dict><dict><string>second</string><string>other</string></dict></array></plist>)";
    EXPECT_EQ(file.Identifiers(), (std::vector<std::string>{"first", "second"}));
    // The tags are never closed; such a text gives no ids instead of some of them.
    file.textAsset = "<plist><dict>";
    EXPECT_TRUE(file.Identifiers().empty());
}

}  // namespace
}  // namespace framework
