#include "game/goods/MetaMoneyController.h"
#include "game/start/MenuScene.h"
#include "game/start/SceneLoader.h"
#include "game/ui/meta/alerts/TopUiAlerts.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

class FlyCoinsTest : public framework::StartedGame {
public:
    void SetUp() override {
        StartedGame::SetUp();
        stage.Advance(engine::Seconds(1));
        MetaMoneyController::Get().Add(120);
        MetaMoneyController::Get().FlyCoins(100);  // 100 can't be divided evenly among the coins
        OpenMenu();
    }
    void OpenMenu() {
        SceneLoader::Get().LoadSceneMain(MenuScene::Name);
        stage.Frames(3);
    }
    std::string Shown() const { return TextOf("Menu/Gold/Amount"); }
};

TEST_F(FlyCoinsTest, TheCounterRisesAsTheCoinsArrive) {
    EXPECT_EQ(Shown(), "20");
    EXPECT_EQ(MetaMoneyController::Get().DirectValue(), 120) << "he has them already";
    EXPECT_TRUE(stage.Until([&] { return Shown() != "20"; }));
    EXPECT_NE(Shown(), "120") << "one after the other";
    stage.Advance(engine::Seconds(2));
    EXPECT_EQ(Shown(), "120");
    OpenMenu();
    EXPECT_EQ(Shown(), "120") << "they fly once";
}

TEST_F(FlyCoinsTest, TheCounterRisesBehindAnAlert) {
    TopUiAlerts::Get()->ShowAlertTowersAvailable();
    stage.Advance(engine::Seconds(3));
    EXPECT_TRUE(TopUiAlerts::Get()->IsShown());
    EXPECT_EQ(Shown(), "120");
}

TEST_F(FlyCoinsTest, TheCounterIsCompleteIfThePlayerLeavesEarly) {
    EXPECT_TRUE(stage.Until([&] { return Shown() != "20"; }));
    OpenMenu();
    EXPECT_EQ(Shown(), "120");
}

}  // namespace
}  // namespace game
