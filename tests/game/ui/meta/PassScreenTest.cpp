#include <set>
#include <string>

#include "engine/objects/Scenes.h"
#include "framework/quests/battlepass/BattlePassInstance.h"
#include "framework/uikit/Window.h"
#include "game/arena/SeasonPass.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/OfferRewards.h"
#include "game/goods/shop/IStoreScreen.h"
#include "game/ui/meta/chests/ChestOpening.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

class PassScreenTest : public framework::StartedGame {};

TEST_F(PassScreenTest, ASkippedStageIsShownAsBought) {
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

TEST_F(PassScreenTest, AStageIsSkippedEvenIfAChestOpensDuringThePayment) {
    CrystalController::Get().Add(100);
    Tap("Menu/Pass");
    Tap("Middle/Skip");
    Tap("SkipStage/Panel/Buttons/Buy");
    OfferRewards::Get().Give({{Reward::Chest, static_cast<int>(ArenaChestCycle::Royal)}});
    stage.Advance(engine::Seconds(2));
    auto* opening = engine::Scenes::Get().Find<ChestOpening>();
    ASSERT_TRUE(opening);
    framework::Window::Of(*opening)->Close();
    stage.Advance(engine::Seconds(2));
    EXPECT_EQ(TextOf("SkipStage/Panel/To/Amount"), "") << "the question is answered, and goes";
    EXPECT_EQ(SeasonPass::Running()->Level(), 2);
}

TEST_F(PassScreenTest, TheShopWorksWhileAQuestionIsOpenBelowIt) {
    CrystalController::Get().Add(100);
    Tap("Menu/Pass");
    for (const bool isPaying : {false, true}) {
        SCOPED_TRACE(isPaying);
        const int level = SeasonPass::Running()->Level();
        Tap("Middle/Skip");
        if (isPaying)
            Tap("SkipStage/Panel/Buttons/Buy");
        framework::Window& store = IStoreScreen::OpenStore(IStoreScreen::Page::Chests, CurrencyType::Gold);
        OfferRewards::Get().GiveAtOnce({{Reward::Chest, static_cast<int>(ArenaChestCycle::Royal)}});
        stage.Advance(engine::Seconds(2));
        auto* opening = engine::Scenes::Get().Find<ChestOpening>();
        ASSERT_TRUE(opening);
        framework::Window::Of(*opening)->Close();
        store.Close();
        stage.Advance(engine::Seconds(2));
        if (!isPaying)
            Tap("SkipStage/Panel/Buttons/Buy");
        stage.Advance(engine::Seconds(2));
        EXPECT_EQ(TextOf("SkipStage/Panel/To/Amount"), "") << "the question is answered, and goes";
        EXPECT_EQ(SeasonPass::Running()->Level(), level + 1);
    }
}

TEST_F(PassScreenTest, TheQuestionToSkipAStageClosesWhenItIsReached) {
    CrystalController::Get().Add(100);
    Tap("Menu/Pass");
    Tap("Middle/Skip");
    ASSERT_EQ(TextOf("SkipStage/Panel/To/Amount"), "2");
    SeasonPass::AddPoints(SeasonPass::Running()->LevelPoints());
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_EQ(TextOf("SkipStage/Panel/To/Amount"), "");
    Tap("Middle/Skip");
    EXPECT_EQ(TextOf("SkipStage/Panel/To/Amount"), "3");
}

TEST_F(PassScreenTest, ATapOnARewardTakesItOrTellsWhatIsMissing) {
    SeasonPass::AddPoints(50);
    Tap("Menu/Pass");
    Tap("Free/Card/Reward[0]");
    EXPECT_EQ(TextOf("Toast/Title"), "Pass points missing: 120");
    Tap("Paid/Card/Reward[0]");
    EXPECT_NE(TextOf("PassInfo/Panel/Ribbon/Title"), "") << "how to get the golden track's rewards";
    PressBack();
    SeasonPass::AddPoints(120);
    const std::int64_t before = MetaMoneyController::Get().DirectValue().ToLong();
    Tap("Free/Card/Reward[0]");
    EXPECT_EQ(MetaMoneyController::Get().DirectValue(), before + 120);
}

TEST_F(PassScreenTest, TheBackKeyClosesTheThanksForTheGoldenTrack) {
    Tap("Menu/Pass");
    Tap("Pass/Info/Default/Buy");
    stage.Advance(engine::Seconds(2));
    ASSERT_NE(engine::Scenes::Get().FindObject("PassThanks/Panel"), nullptr);
    PressBack();
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(engine::Scenes::Get().FindObject("PassThanks/Panel"), nullptr);
}

TEST_F(PassScreenTest, ChestsOfAFinishedPassOpenTogetherAndShowEachCard) {
    framework::BattlePassInstance& pass = *SeasonPass::Running();
    pass.AddPoints(std::int64_t{pass.StageCount()} * pass.LevelPoints());
    pass.SetPurchased();
    stage.sinceBoot += static_cast<double>(pass.GetSecondsToEnd());
    stage.Advance(engine::Seconds(12));
    Tap("UntakenRewards/Continue");
    stage.Advance(engine::Seconds(2));
    const auto openings = engine::Scenes::Get().FindAll<ChestOpening>();
    ASSERT_EQ(openings.size(), 1u);
    const engine::Ref opening = openings.front();
    const std::string inside = TextOf("ChestOpening/ChestContainer/Counter/Amount");
    std::set<std::string> seen;
    for (int taps = 0; opening && taps < 30; ++taps) {
        opening->ShowNextRewards();
        stage.Advance(engine::Seconds(0.5f));
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
            if (widget.path.ends_with("ChestCard/Title"))
                seen.insert(widget.text);
    }
    EXPECT_FALSE(opening);
    EXPECT_EQ(std::to_string(seen.size()), inside);
}

}  // namespace
}  // namespace game
