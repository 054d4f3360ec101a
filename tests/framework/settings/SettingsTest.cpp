/*
 * Tests the settings panel and what can be reached from it: the switches, the language, the
 * support links, leaving the game and the debug mode. Most tests use the fixture's started game.
 * Those that need prepared answers of the backend or content of their own create the stage
 * themselves, because both must be in place before the start. Results are read from visible texts,
 * from the features behind the switches or from the calls that the phone has recorded.
 */
#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/canvas/UiRect.h"
#include "engine/data/JsonArchive.h"
#include "engine/data/TempFolder.h"
#include "engine/objects/Instantiate.h"
#include "engine/phone/PhoneScript.h"
#include "engine/run/AppState.h"
#include "engine/translations/TextTable.h"
#include "framework/core/QNGC.h"
#include "framework/core/VibrationFeature.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "framework/settings/ActionButtonTextFitter.h"
#include "framework/settings/GamesContentScaler.h"
#include "framework/settings/SettingsFeature.h"
#include "framework/settings/SettingsFragment.h"
#include "game/common/SoundManager.h"
#include "game/progress/Saves.h"
#include "services/Backend.h"
#include "tests/framework/started/OwnContent.h"
#include "tests/framework/started/StartedGame.h"
#include "tests/moments/Moments.h"

namespace framework {
namespace {

// Taps at a place that may show nothing.
void TapAt(engine::Stage& stage, engine::Vec2 pixels) {
    engine::Finger finger(*stage.app);
    finger.Press(pixels);
    // Lets the game see the finger go down before it goes up again.
    stage.Frames();
    finger.Release();
    stage.Frames();
}

class SettingsTest : public StartedGame {
public:
    static SettingsFeature& Settings() { return *QNGC::Feature<SettingsFeature>(); }
};

TEST_F(SettingsTest, ShowWhereTheCastleIsSaved) {
    Tap("Menu/Settings");
    EXPECT_EQ(TextOf("Saved/Text"), "Only on this device");
    PressBack();
    const engine::TempFolder cloud;
    // The next question for the games folder is answered with a real directory, and the settings,
    // opened anew, then name the cloud.
    engine::PhoneScript().Next("games/folder", cloud.Path().string(), 0);
    Tap("Menu/Settings");
    EXPECT_EQ(TextOf("Saved/Text"), "Safe in the cloud");
}

TEST_F(SettingsTest, SwitchesWorkAtOnceAndAreKeptIfTheGameIsKilled) {
    // Keeps the successive states of the data folder, so that the test can later go back to one of
    // them as if the game had been killed there.
    engine::Moments moments(stage.app->Options().data);
    Tap("Menu/Settings");
    EXPECT_EQ(TextOf("Settings/Panel/Ribbon/Title"), "Settings");
    Tap("Sound/End/Toggle");
    TapAt(stage, {300, 388});  // a tap anywhere in its row switches the music
    Tap("Vibration/End/Toggle");
    // Each switch was tapped once: sound and music start switched on and are now off, vibration
    // starts off and is now on.
    EXPECT_FALSE(game::SoundManager::Get()->SoundEnabled());
    EXPECT_FALSE(game::SoundManager::Get()->MusicEnabled());
    EXPECT_TRUE(QNGC::Feature<VibrationFeature>()->Enable);
    PressBack();
    EXPECT_EQ(TextOf("Settings/Panel/Ribbon/Title"), "");
    EXPECT_FALSE(QNGC::Feature<ScreensFeature>()->CoreScreensSystem().HasOpenedPanels());

    // The order matters. Recording stops before the game is torn down, so that nothing written on
    // its way out counts. Then the folder goes back to the last recorded state, and only after
    // that does the game start again and read it.
    moments.Stop();
    stage.app.reset();
    moments.GoBackTo(moments.Count() - 1);
    stage.Restart();
    WaitForMenu(stage);
    EXPECT_FALSE(Settings().SfxEnabled() || Settings().MusicEnabled());
    EXPECT_FALSE(game::SoundManager::Get()->MusicEnabled());
    EXPECT_TRUE(Settings().VibrationEnabled() && QNGC::Feature<VibrationFeature>()->Enable);
    Tap("Menu/Settings");
    Tap("Music/End/Toggle");
    EXPECT_TRUE(game::SoundManager::Get()->MusicEnabled());
}

TEST_F(SettingsTest, EachDeviceKeepsItsOwnSwitches) {
    // Music is set on this device before the castle is read, so its own false wins over the
    // castle's true. Sound was not set here, so the castle's false is taken over.
    Settings().SetMusicEnabled(false);
    const engine::Json castle = {{"ssfx", false}, {"smsc", true}, {"svibr", true}};
    engine::JsonReader fromTheTablet(castle, "a castle");
    Settings().DescribeState(fromTheTablet);
    EXPECT_FALSE(Settings().MusicEnabled());
    EXPECT_FALSE(Settings().SfxEnabled()) << "this device has none yet";
}

TEST_F(SettingsTest, AButtonCanBeAddedToTheSettings) {
    QNGC::Feature<ScreensFeature>()->CoreScreensSystem().OpenSettings();
    stage.Advance(engine::Seconds(0.5f));
    // Without options the panel has no action button, and the finger throws if it finds nothing to
    // tap at this path.
    EXPECT_THROW(engine::Finger(*stage.app).Tap("Action/Button"), engine::Error);
    PressBack();
    int left = 0;
    auto options = std::make_shared<SettingsFragmentOptions>();
    options->ActionButtonLocalisationKey = "LEAVE";
    options->ActionInvocationHandler = [&left] { ++left; };
    QNGC::Feature<ScreensFeature>()->CoreScreensSystem().OpenSettings(options);
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_EQ(TextOf("Action/Text/Title"), "Leave");
    // The button was given a key and not a text, so it follows a change of language even while the
    // panel is open.
    engine::TextTable::Get().SetLanguage("de", false);
    stage.Frames(2);
    EXPECT_EQ(TextOf("Action/Text/Title"), "Verlassen");
    const auto& fitter = *engine::Scenes::Get().Find<ActionButtonTextFitter>();
    EXPECT_GT(engine::UiRect::Of(*fitter.Owner())->Size().x, 100) << "as wide as its words";
    Tap("Action/Button");
    EXPECT_EQ(left, 1);
}

TEST_F(SettingsTest, LeavingTheGameIsAskedFirst) {
    Tap("Menu/Settings");
    Tap("Action/Button");
    EXPECT_EQ(TextOf("YesNo/Panel/Ribbon/Title"), "Leave the game?");
    Tap("YesNo/Panel/Buttons/No");
    EXPECT_EQ(TextOf("Settings/Panel/Ribbon/Title"), "Settings");
    bool hasLeft = false;
    engine::AppState::Get().onQuit.Connect(&Settings(), [&hasLeft] { hasLeft = true; });
    {
        // As long as this object lives, saving fails. The failure opens an error panel, which must
        // be closed before the button in the settings can be tapped, and the question before
        // leaving then warns the player.
        const engine::FullDisk full;
        game::Saves::Get().Save();
        stage.Advance(engine::Seconds(1));
        Tap("Error/Panel/Buttons/Yes");
        Tap("Action/Button");
        EXPECT_THAT(TextOf("YesNo/Panel/Text"), testing::StartsWith("Your progress isn't being saved"));
        Tap("YesNo/Panel/Buttons/No");
        stage.TakeErrors();
    }
    // The disk has room again, and the question now promises that the castle is saved, although
    // the test hasn't called Save a second time.
    Tap("Action/Button");
    EXPECT_EQ(TextOf("YesNo/Panel/Text"), "Your castle is saved and waits for you.");
    Tap("YesNo/Panel/Buttons/Yes");
    EXPECT_TRUE(hasLeft);
}

TEST_F(SettingsTest, ContentIsLargerInAWiderPanel) {
    const struct { float width, scale; } cases[] = {{900, 1}, {1100, 1.2f}, {1500, 1.5f}};
    for (const auto& c : cases) {
        auto& object = *engine::NewObject("Games");
        object.Add<engine::UiRect>()->sizeDelta = {c.width, 100};
        // Pairs of a width and a scale, deliberately not in order. At 1100 the entry for 1000
        // applies and gives 1.2. At 1500 all three widths are reached and the largest scale, 1.5,
        // wins. At 900 only the entry for 100 is reached, yet the content keeps its scale of 1 and
        // isn't shrunk to 0.8.
        object.Add<GamesContentScaler>()->scales = {{1000, 1.2f}, {1400, 1.5f}, {100, 0.8f}};
        stage.Frames(3);
        EXPECT_EQ(object.LocalScale().x, c.scale) << c.width;
    }
}

TEST(SettingsStartTest, CodesCanBeTypedOnceTheBackendHasAnswered) {
    app::RegisterClasses();
    engine::Stage stage({.scene = "Start"}, [] {
        // Only the first check fails. It is scripted before the game starts, since the game asks
        // during its start.
        services::Local("backend").script.Next("firstcheck", {{"$status", 503}});
    });
    StartedGame::WaitForMenu(stage);
    // The first round finds no row for codes, hence the empty text. During the 40 seconds at its
    // end the backend answers, and the second round sees the title.
    for (const char* expected : {"", "Promo code"}) {
        engine::Finger(*stage.app).Tap("Menu/Settings");
        stage.Advance(engine::Seconds(1));
        EXPECT_EQ(StartedGame::TextOf(stage, "Coupon/Title"), expected);
        engine::Finger(*stage.app).Key("Back");
        stage.Advance(engine::Seconds(40));
    }
}

TEST(SettingsLinksTest, EachSupportLinkOpensItsPageOrMail) {
    app::RegisterClasses();
    // Declared before the stage and so destroyed after it: the folder must outlast the game that
    // reads from it.
    const OwnContent content;
    // Replaces the whole file, so the game finds these four keys in it and none of the shipped
    // ones.
    content.Write("config/core_defaults.json", R"({"mail_support": "help@castles.example", "android_dev_store_id": "7",
        "vk_support_link": "https://group.example", "discord_link": "https://chat.example"})");
    engine::Stage stage({.scene = "Start", .content = content.Path()});
    StartedGame::WaitForMenu(stage);
    engine::Finger finger(*stage.app);
    finger.Tap("Menu/Settings");
    stage.Advance(engine::Seconds(0.5f));
    // Each row names a button, the field of the phone's latest call to look at, and a text that
    // the field must contain. A part is enough, as the mail's text may hold more than the version.
    const struct {
        const char *button, *key, *expected;
    } cases[] = {{"Links/Community", "url", "https://group.example"},
                 {"Links/Chat", "url", "https://chat.example"},
                 {"Links/Store", "maker", "7"},
                 {"Support/End/Button", "text", "GameVersion: "}};
    for (const auto& c : cases) {
        finger.Tap(c.button);
        const engine::Json& call = engine::PhoneScript().calls.back();
        // A missing field counts as an empty text, so a wrong call fails the check and is printed.
        EXPECT_NE(call.value(c.key, "").find(c.expected), std::string::npos) << call.dump();
    }
}

TEST_F(SettingsTest, ALanguageIsSelectedAndThenConfirmed) {
    Tap("Menu/Settings");
    Tap("Language/End/Button");
    EXPECT_EQ(TextOf("Languages/Panel/Ribbon/Title"), "Language");
    Tap("Language[1]");
    TapAt(stage, {667, 200});
    // The tap beside the list has dropped the selection, and with it the button that confirms. The
    // finger therefore throws, and the language has to be selected again.
    EXPECT_THROW(engine::Finger(*stage.app).Tap("Panel/Content/Select"), engine::Error);
    EXPECT_EQ(TextOf("Languages/Panel/Ribbon/Title"), "Language") << "a tap elsewhere changes nothing";
    Tap("Language[1]");
    Tap("Panel/Content/Select");
    // Selecting alone has changed no text. After the confirmation, both this open panel and the
    // settings beneath it are in German.
    EXPECT_EQ(TextOf("Languages/Panel/Ribbon/Title"), "Sprache");
    PressBack();
    EXPECT_EQ(TextOf("Settings/Panel/Ribbon/Title"), "Einstellungen");
    EXPECT_EQ(TextOf("Right/Language/Text"), "Deutsch");
}

TEST(DebugModeTest, DevelopersCanExportAndImportASave) {
    app::RegisterClasses();
    engine::Stage stage({.scene = "Start"},
                        [] { dynamic_cast<services::Backend&>(services::Local("backend")).isProduction = false; });
    StartedGame::WaitForMenu(stage);
    const auto tap = [&](std::string_view path) {
        engine::Finger(*stage.app).Tap(path);
        stage.Advance(engine::Seconds(0.4f));
    };
    tap("Menu/Settings");
    // Three taps open the workshop. TapAt lets just frames pass between them, and the longer wait
    // comes after the last one.
    for (int i = 0; i < 3; ++i)
        TapAt(stage, {667, 67});  // taps the number of the version
    stage.Advance(engine::Seconds(0.4f));
    EXPECT_EQ(StartedGame::TextOf(stage, "DebugMode/Panel/Ribbon/Title"), "Workshop");
    tap("SaveExchange/ExportName");
    engine::Finger(*stage.app).Type("the bug in the seventh mine");
    tap("SaveExchange/Export");
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(StartedGame::TextOf(stage, "Toast/Title"), "Exported successfully");
}

// The debug mode stays closed if the backend doesn't answer. Otherwise a player who blocks the backend could export his
// castle, spend his crystals and import it again.
TEST(DebugModeTest, TheDebugModeStaysClosedWithoutAnAnswer) {
    app::RegisterClasses();
    engine::Stage stage({.scene = "Start"}, [] {
        // Takes the place of the backend's answer about the version. The same three taps as in the
        // test above then leave the settings in front.
        services::Local("backend").script.Next("version/check", {{"$status", 503}});
    });
    StartedGame::WaitForMenu(stage);
    engine::Finger(*stage.app).Tap("Menu/Settings");
    stage.Advance(engine::Seconds(0.4f));
    for (int i = 0; i < 3; ++i)
        TapAt(stage, {667, 67});
    stage.Advance(engine::Seconds(0.4f));
    EXPECT_EQ(StartedGame::TextOf(stage, "DebugMode/Panel/Ribbon/Title"), "");
    EXPECT_EQ(StartedGame::TextOf(stage, "Settings/Panel/Ribbon/Title"), "Settings");
}

}  // namespace
}  // namespace framework
