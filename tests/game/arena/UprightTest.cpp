#include "engine/assets/Assets.h"
#include "engine/canvas/UiRect.h"
#include "engine/screen/Screen.h"
#include "engine/widgets/ScreenKeyboard.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/arena/PVPArenaLeaguesPanel.h"
#include "framework/arena/gameserver/PlayerRegisterPanel.h"
#include "framework/core/QNGC.h"
#include "framework/core/features/GCConfig.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "services/GameServer.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

using engine::Seconds;

class ArenaUprightTest : public StartedGame {
public:
    void SetUp() override {
        config = engine::Assets::Get().LoadNow<GCConfig>("records/GCConfig");
        const_cast<GCConfig&>(*config).ApplicationSettings.TargetOrientation = engine::Orientation::Portrait;
        engine::Screen::Get().Resize(750, 1334);
        StartedGame::SetUp();
    }
    static ScreensController& Screens() { return QNGC::Feature<ScreensFeature>()->CoreScreensSystem(); }
    float HeightOf(const std::string& end) {  // in pixels, from the bottom of the screen to the object's lower edge
        return engine::UiRect::Of(*engine::Scenes::Get().FindObject(end))->Corners()[0].y;
    }
    void Keyboard(float height) {
        auto& keyboard = engine::ScreenKeyboard::Get();
        keyboard.visible = height > 0;
        keyboard.height = height;
        stage.Advance(Seconds(1));
    }

    std::shared_ptr<const GCConfig> config;
};

TEST_F(ArenaUprightTest, TheOwnLeagueIsTallerAndInTheMiddle) {
    Register(stage);
    stage.Advance(Seconds(1));
    auto& server = dynamic_cast<services::GameServer&>(services::Local("game"));
    const int fifthLeague = server.leagues[4];
    server.pointsOfABattle = fifthLeague;
    QNGC::Feature<PVPArenaFeature>()->EndBattleWithInfiniteEnergy(true, fifthLeague);
    stage.Advance(Seconds(1));
    Screens().OpenPVPArenaLeaguesPanel(nullptr);
    stage.Advance(Seconds(4));
    int own = 0;
    for (const auto* league : engine::Scenes::Get().FindObject("Leagues")->GetBelow<PVPArenaLeagueItemView>()) {
        const engine::UiRect& place = *engine::UiRect::Of(*league->Owner());
        const bool isOwn = place.Size().y == static_cast<float>(league->currentLeaguePortraitHeight);
        own += isOwn;
        if (isOwn)
            EXPECT_NEAR((place.Corners()[0].y + place.Corners()[2].y) / 2, (1334 - 84) / 2, 5);
    }
    EXPECT_EQ(own, 1);
}

TEST_F(ArenaUprightTest, RegistrationAsksForTheNameFirst) {
    constexpr float height = 500;
    Screens().OpenRegistration(nullptr);
    stage.Advance(Seconds(1));
    auto& panel = *engine::Scenes::Get().Find<PlayerRegisterPanel>();
    panel.nickSettingKeyboardOffset = 400;
    panel.fullSettingsKeyboardOffset = 300;
    const float resting = HeightOf("Register/Settings");
    const auto asksForCountry = [this] { return !TextOf("Picks/CountryLabel").empty(); };
    Keyboard(height);
    EXPECT_NEAR(HeightOf("Register/NextBar"), height, 1) << "the field stays above the keyboard";
    EXPECT_NEAR(HeightOf("Register/Settings") - resting, 100, 1);
    EXPECT_FALSE(asksForCountry());
    engine::Finger(*stage.app).Type("Greta");
    Tap("NextBar/Next");
    Keyboard(0);
    EXPECT_TRUE(asksForCountry());
    EXPECT_EQ(TextOf("NextBar/Next/Title"), "");
    EXPECT_NEAR(engine::UiRect::Of(*engine::Scenes::Get().FindObject("Panel/Picks"))->position.y,
                panel.fullSettingsOffset, 0.1f);
    Keyboard(height);
    EXPECT_NEAR(HeightOf("Register/Settings") - resting, 200, 1) << "now there is more to see";
}

}  // namespace
}  // namespace framework
