#include "engine/objects/Component.h"
#include "engine/objects/Instantiate.h"
#include "framework/core/BackPressFeature.h"
#include "framework/core/IBackPressListener.h"
#include "framework/core/QNGC.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

class Window : public engine::Component, public IBackPressListener {
public:
    bool OnBackPress() override {
        ++presses;
        return takes;
    }
    int presses = 0;
    bool takes = true;
};

using BackPressTest = StartedGame;

TEST_F(BackPressTest, ClosesWhatOpenedLast) {
    auto& backPress = *QNGC::Feature<BackPressFeature>();
    auto* below = engine::NewObject("below")->Add<Window>();
    auto* above = engine::NewObject("above")->Add<Window>();
    EXPECT_TRUE(backPress.AddListener(below));
    EXPECT_TRUE(backPress.AddListener(above));
    EXPECT_FALSE(backPress.AddListener(below)) << "it does not come to the front";
    PressBack();
    EXPECT_EQ(above->presses * 10 + below->presses, 10);
    above->takes = false;
    PressBack();
    EXPECT_EQ(above->presses * 10 + below->presses, 21);
    engine::DestroyNow(above->Owner());
    PressBack();
    EXPECT_EQ(below->presses, 2);
    EXPECT_EQ(TextOf("YesNo/Panel/Ribbon/Title"), "");
}

TEST_F(BackPressTest, AsksBeforeThePlayerLeaves) {
    PressBack();
    EXPECT_EQ(TextOf("YesNo/Panel/Ribbon/Title"), "Leave the game?");
    PressBack();
    EXPECT_EQ(TextOf("YesNo/Panel/Ribbon/Title"), "") << "back means no";
    PressBack();
    Tap("YesNo/Panel/Buttons/Yes");
    EXPECT_FALSE(stage.app);
}

}  // namespace
}  // namespace framework
