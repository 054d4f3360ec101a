/*
 * Checks when players are asked to agree to the terms, and after which answers the question comes
 * back. Whole games are started on a stage with their own configuration, and the tests look for
 * the button of the question or for the menu behind it. Scripted failures of the services separate
 * an agreement that lets the player in from one that is also noted for the next start. The last
 * test exchanges all services between restarts, to show that each set keeps its own consent.
 */
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/data/TempFolder.h"
#include "engine/phone/PhoneScript.h"
#include "engine/web/Web.h"
#include "game/players/LocalPlayerRts.h"
#include "services/LocalService.h"
#include "services/LocalServices.h"
#include "services/join/Join.h"
#include "tests/framework/started/OwnContent.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

TEST(ConsentTest, PlayersMustAgreeToTheTermsWhereTheLawRequiresIt) {
    app::RegisterClasses();
    OwnContent content;
    content.Write("config/core_defaults.json", R"({"included_countries": ["DE", "US"], "terms_url": "https://terms"})");
    engine::Stage stage({.scene = "Start", .content = content.Path()});
    // Lets the game run for 1.5 seconds before it looks, so it fits right after a start or an
    // answer.
    const auto isAsked = [&] {
        stage.Advance(engine::Seconds(1.5f));
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
            if (widget.path.ends_with("Consent/Panel/Buttons/Yes"))
                return true;
        return false;
    };
    const auto hasMenu = [] { return engine::Scenes::Get().Named("MenuScene") != nullptr; };
    const auto agree = [&] {
        engine::Finger(*stage.app).Tap("Consent/Panel/Buttons/Yes");
        stage.Advance(engine::Seconds(2));  // the loading wheel is shown first
    };

    EXPECT_TRUE(isAsked());
    // Neither the profile nor the ads may be touched while the question is open, so the calls
    // recorded so far are searched for their beginnings.
    for (const auto& call : engine::PhoneScript().calls)
        for (const std::string_view others : {"profile/", "typed/", "ads/"})
            EXPECT_FALSE(call["call"].get<std::string>().starts_with(others)) << "he has not agreed yet: " << call;
    // Only the next agreement fails to be noted. The player gets to the menu all the same, but
    // must be asked again after the restart.
    services::Local("backend").script.Next("privacy/agreement", {{"$status", 503}});
    agree();
    EXPECT_FALSE(isAsked());
    EXPECT_TRUE(hasMenu()) << "it is not his fault that nobody has noted it";
    stage.Restart();
    EXPECT_TRUE(isAsked()) << "so the question comes again";
    agree();
    EXPECT_FALSE(isAsked());
    EXPECT_TRUE(hasMenu());
    stage.Restart();
    EXPECT_FALSE(isAsked()) << "it is settled for this player";
    EXPECT_TRUE(hasMenu());
    // Shows that ads do load once the consent is settled, so the check before it was not passed
    // merely because they never do.
    EXPECT_GT(
        std::ranges::count_if(engine::PhoneScript().calls, [](const auto& call) { return call["call"] == "ads/load"; }),
        0);

    // The player has no id yet when he agrees, because his registration fails. The following
    // minute gives the game time to register him and to pass on his consent, so the restart leads
    // straight to the menu.
    engine::Stage unknown({.scene = "Start", .content = content.Path()}, [] {
        services::Local("game").script.Next("player/create", {{"$status", 503}});
    });
    unknown.Advance(engine::Seconds(1.5f));
    engine::Finger(*unknown.app).Tap("Consent/Panel/Buttons/Yes");
    unknown.Advance(engine::Seconds(60));
    EXPECT_FALSE(game::LocalPlayerRts::Get().Id().empty());
    unknown.Restart();
    unknown.Advance(engine::Seconds(1.5f));
    EXPECT_TRUE(hasMenu()) << "a player who was registered after his consent isn't asked again";

    // The place service answers with something that is not JSON, so the country cannot be learnt
    // from it.
    engine::Stage offline({.scene = "Start", .content = content.Path()}, [] {
        services::Local("place").script.Next("json/", {{"$body", "<html>"}}, 0);
    });
    offline.Advance(engine::Seconds(1.5f));
    engine::Finger(*offline.app).Tap("Consent/Panel/Buttons/Yes");
    offline.Advance(engine::Seconds(3));
    EXPECT_TRUE(hasMenu()) << "the device's own country counts, and nobody needs to note it";
    offline.Restart();
    offline.Advance(engine::Seconds(1.5f));
    EXPECT_FALSE(hasMenu()) << "so the question comes again";
}

// The player plays alone on weekdays, and on Sundays with friends, whose services know him by another id.
TEST(ConsentTest, EachServiceAsksForConsentOnce) {
    app::RegisterClasses();
    OwnContent content;
    content.Write("config/core_defaults.json", R"({"included_countries": ["DE", "US"]})");
    // One folder for each set of services, so neither can find the other's notes.
    const engine::TempFolder folders[2];
    const engine::Stage* clock = nullptr;
    // The services are made before the stage whose time they follow, so the time is 0 until the
    // pointer is set below.
    const auto time = [&clock] { return clock ? clock->serviceTime : 0; };
    services::LocalServices own(time, folders[0].Path()), friends(time, folders[1].Path());
    bool isSunday = false;
    // Runs at each start, not just the first, and so picks the services that isSunday asks for at
    // that moment.
    engine::Stage stage({.scene = "Start", .content = content.Path()}, [&] {
        Join(engine::App::Get(), isSunday ? friends : own);
        engine::Web::Get().mark = isSunday ? "friends" : "";
    });
    clock = &stage;
    // In the first round both sets must ask, although the player has just agreed with the other
    // one. In the second round neither may, so agreeing with one doesn't erase the consent of the
    // other.
    for (const bool isFirst : {true, false})
        for (const bool withFriends : {false, true}) {
            isSunday = withFriends;
            // The services are chosen only at a start, so isSunday has to be set before this.
            stage.Restart();
            stage.Advance(engine::Seconds(1.5f));
            EXPECT_EQ(engine::Scenes::Get().Named("MenuScene") == nullptr, isFirst) << withFriends;
            if (isFirst)
                engine::Finger(*stage.app).Tap("Consent/Panel/Buttons/Yes");
            // Gives the consent time to be noted before the next restart ends the game.
            stage.Advance(engine::Seconds(2));
        }
}

}  // namespace
}  // namespace framework
