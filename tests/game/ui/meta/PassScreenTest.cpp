#include "framework/quests/battlepass/BattlePassInstance.h"
#include "game/arena/SeasonPass.h"
#include "game/goods/CrystalController.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

class PassScreenTest : public framework::StartedGame {};

TEST_F(PassScreenTest, WhoSkipsAStageSeesThatItIsHis) {
    CrystalController::Get().Add(100);
    const auto isSeen = [](std::string_view path) { return engine::Scenes::Get().FindObject(path) != nullptr; };
    Tap("Menu/Pass");
    Tap("Middle/Skip");
    Tap("SkipStage/Panel/Buttons/Buy");
    EXPECT_TRUE(isSeen("SkipStage/Panel/Buttons/Buy/Done"));
    EXPECT_FALSE(isSeen("SkipStage/Panel/Buttons/Buy/Price/Amount"));
    PressBack();
    EXPECT_TRUE(isSeen("SkipStage/Panel")) << "nobody can do anything about it any more";
    stage.Advance(engine::Seconds(1));
    EXPECT_FALSE(isSeen("SkipStage/Panel"));
    EXPECT_EQ(SeasonPass::Running()->Level(), 2);
}

}  // namespace
}  // namespace game
