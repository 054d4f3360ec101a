/*
 * Plays the phone's services, such as purchases, notifications, ads and saved games, against
 * scripted answers. PhoneScript sets what the next call of a name will get; a call without such an
 * answer takes its usual course. Results come through events and callbacks while the stage runs
 * frames, and the tests collect them as lines and compare these. A restart of the stage stands for
 * closing and opening the game, so it shows what was saved.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/phone/Ads.h"
#include "engine/phone/Billing.h"
#include "engine/phone/Device.h"
#include "engine/phone/GamesService.h"
#include "engine/phone/Links.h"
#include "engine/phone/Notifications.h"
#include "engine/phone/PhoneScript.h"
#include "engine/phone/Tracking.h"
#include "tests/stage/Stage.h"

namespace engine {
namespace {

using Lines = std::vector<std::string>;

class PhoneTest : public testing::Test {
protected:
    // Empties the list as well, so each check sees just what came since the last one.
    Lines Heard() { return std::exchange(heard, {}); }

    Stage stage;
    Lines heard;
    // Declared last and so destroyed first: the callbacks write into the members above.
    std::vector<Subscription> subscriptions;
};

TEST_F(PhoneTest, APurchaseIsReportedUntilItIsConfirmed) {
    std::string transaction;
    // Run again after each restart. It asks for the service anew and replaces the subscriptions to
    // the former one.
    const auto start = [&] {
        Billing& billing = Billing::Get();
        subscriptions.clear();
        subscriptions.push_back(billing.onBought.Subscribe([&](const Purchase& purchase) {
            heard.push_back("bought " + purchase.product);
            transaction = purchase.transaction;
            // The receipt is nested: its "Payload" is a text that holds JSON, and "json" in there
            // is such a text again, so it takes three rounds of parsing. Inside stands the store's
            // id, while the purchase carries the game's own id.
            const Json receipt = ParseJson(purchase.receipt, "receipt");
            const Json payload = ParseJson(receipt["Payload"].get<std::string>(), "payload");
            EXPECT_EQ(ParseJson(payload["json"].get<std::string>(), "json")["productId"], "shop.gold");
            EXPECT_TRUE(payload["signature"].is_string());
        }));
        subscriptions.push_back(billing.onFailed.Subscribe([&](const Purchase& purchase, const std::string& reason) {
            heard.push_back(purchase.product + ": " + reason);
        }));
        billing.Start({{.id = "gold", .storeId = "shop.gold"}},
                      [&](const std::string& whyNot) { heard.push_back("ready" + whyNot); });
        // Start reports nothing during the call itself; the answer comes with the frames below.
        EXPECT_EQ(Heard(), Lines{});
        stage.Frames();
    };
    start();
    // The refusal is used up by the first purchase, so the second one of gold succeeds. The crown
    // fails because it isn't in the list given to Start.
    PhoneScript().Next("billing/buy", "PaymentDeclined");
    Billing::Get().Buy("gold");
    Billing::Get().Buy("crown");
    Billing::Get().Buy("gold");
    stage.Frames();
    EXPECT_EQ(Heard(), (Lines{"ready", "gold: PaymentDeclined", "crown: ProductUnavailable", "bought gold"}));
    stage.Restart();
    start();
    EXPECT_EQ(Heard(), (Lines{"ready", "bought gold"})) << "the game ended before it had saved the goods";
    // The number was set again when the purchase was reported after the restart.
    Billing::Get().Confirm(transaction);
    stage.Restart();
    start();
    EXPECT_EQ(Heard(), Lines{"ready"});
}

TEST_F(PhoneTest, DamagedFilesOfThePhoneAreIgnored) {
    // A text that breaks off, a list in place of an object, and known keys with values of the
    // wrong type.
    for (const char* text : {"{\"unconf", "[]", R"({"unconfirmed": 5, "scheduled": 5, "status": [], "id": {}})"}) {
        for (const char* name : {"billing", "notifications", "tracking", "device"})
            Files::Get().Replace(Files::Get().Path(Root::Data, std::string("phone/") + name + ".json"), text);
        stage.Restart();
        // Without a readable id the device gets a new one of 16 characters.
        EXPECT_EQ(Device::Get().Data().id.size(), 16u) << text;
        EXPECT_EQ(Tracking::Get().Status(), TrackingStatus::Authorized);
        // Numbering starts at 1, as if nothing had been scheduled before.
        EXPECT_EQ(Notifications::Get().Schedule({.title = "chest"}), 1);
        Billing::Get().Start({{.id = "gold"}}, [&](const std::string& whyNot) { heard.push_back("ready" + whyNot); });
        stage.Frames();
        EXPECT_EQ(Heard(), Lines{"ready"});
    }
}

TEST_F(PhoneTest, NotificationsArriveWhenTheyAreDue) {
    // The stage has its own clock, which the test moves; the due times below are relative to it.
    const auto now = static_cast<std::int64_t>(stage.utc);
    const auto listen = [&] {
        subscriptions.clear();
        subscriptions.push_back(
            Notifications::Get().onArrived.Subscribe([&](const Notification& one) { heard.push_back(one.title); }));
    };
    listen();
    Notifications& phone = Notifications::Get();
    phone.Schedule({.title = "chest", .at = now + 2});
    const int called = phone.Schedule({.title = "called off", .at = now + 2});
    const int siege = phone.Schedule({.title = "siege", .at = now + 100});
    phone.Schedule({.title = "season", .at = now + 500});
    phone.Cancel(called);
    // At second 1 nothing is due. Two seconds later the chest is, and so would be the one called
    // off, had it not been cancelled.
    stage.Advance(Seconds(1));
    EXPECT_EQ(Heard(), Lines{});
    stage.Advance(Seconds(2));
    EXPECT_EQ(Heard(), Lines{"chest"});
    // The clock goes from 3 to 103 seconds, past the siege at 100, while the game is in the
    // background.
    stage.Away(Seconds(100));
    stage.Frames();
    EXPECT_EQ(Heard(), Lines{}) << "the phone showed it while we were away";
    PhoneScript().Next("notifications/tapped", siege);
    EXPECT_EQ(phone.LastTapped()->title, "siege");

    stage.Restart();
    listen();
    // The tap belongs to the former run and is not reported again.
    EXPECT_FALSE(Notifications::Get().LastTapped());
    stage.utc = static_cast<double>(now) + 500;
    stage.Frames();
    EXPECT_EQ(Heard(), Lines{"season"}) << "kept while the game was closed";
}

TEST_F(PhoneTest, AdsReportTheirEventsInTheRightOrder) {
    Ads& ads = Ads::Get();
    const auto hear = [&](const char* what, Event<const AdReport&>& event) {
        // The label is captured by value, because the subscription outlives this call.
        subscriptions.push_back(event.Subscribe([this, what](const AdReport& report) {
            heard.push_back(what + (report.code ? " " + std::to_string(report.code) : ""));
        }));
    };
    hear("loaded", ads.onLoaded);
    hear("not loaded", ads.onLoadFailed);
    hear("shown", ads.onShown);
    hear("not shown", ads.onShowFailed);
    hear("clicked", ads.onClicked);
    hear("rewarded", ads.onRewarded);
    hear("hidden", ads.onHidden);
    // Null means that nothing is scripted and the call succeeds; a number is an error code. After
    // a failed load, showing the ad fails too, with -1. A skipped ad gives no reward, and an
    // interstitial has none to give. The reward comes before the ad is hidden.
    const struct {
        AdKind kind;
        Json load, show;
        Lines expected;
    } cases[] = {
        {AdKind::Rewarded, {}, {}, {"loaded", "shown", "rewarded", "hidden"}},
        {AdKind::Rewarded, {}, "skipped", {"loaded", "shown", "hidden"}},
        {AdKind::Rewarded, {}, "clicked", {"loaded", "shown", "clicked", "rewarded", "hidden"}},
        {AdKind::Rewarded, {}, 7, {"loaded", "not shown 7"}},
        {AdKind::Rewarded, 204, {}, {"not loaded 204", "not shown -1"}},
        {AdKind::Interstitial, {}, {}, {"loaded", "shown", "hidden"}},
    };
    int number = 0;
    for (const auto& c : cases) {
        // A unit of its own for each row, so an ad left over from another row can't count as
        // ready.
        const std::string unit = "unit" + std::to_string(++number);
        if (!c.load.is_null())
            PhoneScript().Next("ads/load", c.load);
        if (!c.show.is_null())
            PhoneScript().Next("ads/show", c.show);
        ads.Load(c.kind, unit);
        // Loading takes time, so the ad isn't ready yet; after 1.1 seconds it is, unless the load
        // failed.
        EXPECT_FALSE(ads.IsReady(c.kind, unit));
        stage.Advance(Seconds(1.1f));
        EXPECT_EQ(ads.IsReady(c.kind, unit), c.load.is_null());
        ads.Show(c.kind, unit);
        // An ad is used up as soon as it is shown.
        EXPECT_FALSE(ads.IsReady(c.kind, unit));
        stage.Advance(Seconds(1.1f));
        EXPECT_EQ(Heard(), c.expected) << unit;
    }
}

TEST_F(PhoneTest, OfTwoSavedGamesTheOnePlayedLongerIsKept) {
    Stage other;
    const TempFolder account;
    GamesAnswer answer;
    const auto done = [&](const GamesAnswer& given) { answer = given; };
    // Get gives the service of the current app, so a device must be made current before its
    // service is used.
    const auto on = [&](Stage& device) -> GamesService& {
        device.app->MakeCurrent();
        return GamesService::Get();
    };
    const auto open = [&](Stage& device) {
        on(device).OpenGame("castle", done);
        device.Frames();
        EXPECT_EQ(answer.status, 0);
        return answer.games.at(0);
    };
    // Saves and then reads the game back, so the result is what the account holds after the save,
    // not what was handed in.
    const auto commit = [&](Stage& device, SavedGame game, std::int64_t played, const std::string& bytes) {
        game.playedSeconds = played;
        on(device).CommitGame(game, bytes, done);
        device.Frames();
        on(device).ReadGame(game.handle, done);
        device.Frames();
        return answer.bytes;
    };

    on(stage).OpenGame("castle", done);
    stage.Frames();
    EXPECT_NE(answer.status, 0) << "nobody is signed in";
    // Both devices get the same folder, which makes them two phones with one account.
    for (Stage* device : {&stage, &other}) {
        on(*device).SignIn(done);
        PhoneScript().Next("games/folder", account.Path().string(), 0);
        device->Frames();
    }
    // Both open the game before either saves, so the second device later saves without knowing of
    // the first one's version.
    const SavedGame here = open(stage), there = open(other);
    // The length is given because the text contains a zero byte, at which it would otherwise end;
    // saved games are plain bytes.
    EXPECT_EQ(commit(stage, here, 300, std::string("old\0castle", 10)), std::string("old\0castle", 10));
    // 200 seconds against the 300 already saved: the longer game stays.
    EXPECT_EQ(commit(other, there, 200, "younger"), std::string("old\0castle", 10));
    // Opened again, the device has seen the saved version, so its save counts although it was
    // played for less time.
    EXPECT_EQ(commit(other, open(other), 200, "chosen"), "chosen") << "the player saw the other one and decided";
    // The mask 077 covers the rights of the group and of others; the files must grant neither any.
    for (const auto& file : std::filesystem::directory_iterator(account.Path()))
        EXPECT_EQ(file.status().permissions() & std::filesystem::perms(077), std::filesystem::perms::none);

    on(stage).DeleteGame(here.handle, done);
    stage.Frames();
    on(other).ListGames(done);
    other.Frames();
    EXPECT_TRUE(answer.games.empty());
    PhoneScript().Next("games/signIn", "You cancelled.");
    // The other device is still current from the call above. It was signed in before, and the
    // cancelled attempt leaves it signed out.
    GamesService::Get().SignIn(done);
    other.Frames();
    EXPECT_EQ(answer.text, "You cancelled.");
    EXPECT_FALSE(GamesService::Get().IsSignedIn());
}

TEST_F(PhoneTest, TheAdvertisingIdNeedsThePlayersConsent) {
    std::string id;
    const auto read = [&] {
        // One function serves for success and failure, so read returns either the id or the
        // error's text.
        const auto hear = [&](const std::string& given) { id = given; };
        Tracking::Get().AdvertisingId(hear, hear);
        stage.Frames();
        return id;
    };
    const std::string nobody = "00000000-0000-0000-0000-000000000000";
    const std::string known = read();
    EXPECT_NE(known, nobody);
    PhoneScript().Next("tracking/ask", "Denied");
    Tracking::Get().Ask([](TrackingStatus) {});
    EXPECT_EQ(read(), nobody);
    PhoneScript().Next("tracking/id", {{"error", "no services"}});
    EXPECT_EQ(read(), "no services");
    // This time no refusal is scripted and consent is given again; after the restart both the
    // consent and the old id are still there.
    Tracking::Get().Ask([](TrackingStatus) {});
    stage.Restart();
    EXPECT_EQ(read(), known);
}

TEST_F(PhoneTest, OnlyAllowedKindsOfLinksAreOpened) {
    // The kind at the start of the address decides. The last three name a local file, no kind at
    // all and a script, and Open must answer false.
    const struct {
        const char* url;
        bool opens;
    } cases[] = {{"https://castles.example/terms", true},
                 {"mailto:help@castles.example", true},
                 {"market://details?id=castles", true},
                 {"file:///etc/passwd", false},
                 {"--version", false},
                 {"javascript:alert(1)", false}};
    for (const auto& c : cases)
        EXPECT_EQ(Links::Get().Open(c.url), c.opens) << c.url;
    Links::Get().Share("Join", "my clan");
    // The script keeps a record of the calls it got, and the last one must carry title and text
    // unchanged.
    EXPECT_EQ(PhoneScript().calls.back(), Json({{"call", "links/share"}, {"title", "Join"}, {"text", "my clan"}}));
}

}  // namespace
}  // namespace engine
