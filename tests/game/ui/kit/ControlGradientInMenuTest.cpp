#include "engine/canvas/Image.h"
#include "engine/widgets/ScrollView.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using ControlGradientInMenuTest = framework::StartedGame;

TEST_F(ControlGradientInMenuTest, ALongListIsShadedUntilItsEndIsReached) {
    const auto shadeOf = [this](const std::string& list) {
        stage.Frames(3);
        return engine::Scenes::Get().FindObject(list + "/Shade")->Get<engine::Image>()->color.a;
    };
    Tap("Menu/Barracks");
    EXPECT_EQ(shadeOf("Barracks/Panel/Main/Cards"), 1);
    auto* cards = engine::Scenes::Get().FindObject("Barracks/Panel/Main/Cards")->Get<engine::ScrollView>();
    cards->SetNormalized({0, 0.1f});
    EXPECT_NEAR(shadeOf("Barracks/Panel/Main/Cards"), 0.5f, 0.05f);
    cards->SetNormalized({0, 0});
    EXPECT_NEAR(shadeOf("Barracks/Panel/Main/Cards"), 0, 0.01f);
    Tap("Barracks/Panel/Close");
    Tap("Menu/Castle");
    EXPECT_EQ(shadeOf("TownHall/Panel/Params"), 0) << "all of it is in sight";
}

}  // namespace
}  // namespace game
