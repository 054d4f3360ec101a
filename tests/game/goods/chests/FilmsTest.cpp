#include "engine/phone/PhoneScript.h"
#include "framework/uikit/Window.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/chests/ChestSpeedUps.h"
#include "game/goods/chests/FreeChests.h"
#include "game/goods/chests/MenuChests.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/marketing/AdsManager.h"
#include "game/progress/Saves.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

class FilmsTest : public framework::StartedGame {
public:
    void SetUp() override {
        StartedGame::SetUp();
        stage.Advance(engine::Seconds(1));  // the first advertisement has been loaded
    }
    void WatchAt(const std::string& button) {
        Tap(button);
        stage.Advance(engine::Seconds(3));  // the next advertisement is loaded meanwhile
    }
    static const Data& Rules() { return P::Get().config->Data; }
};

TEST_F(FilmsTest, EnoughAdsOpenAChest) {
    constexpr auto ads = ArenaChestCycle::Ads;
    Saves::Get().PutInt("count_watched_ads", -1);  // as in a damaged save
    EXPECT_EQ(FreeChests::AdsMissing(), Rules().CountWatchedAds);
    AdsManager::ForgetWatched();
    Tap("Menu/Shop");
    Tap("Tabs/Chests");
    engine::PhoneScript().Next("ads/show", "skipped");
    WatchAt("Ads/Watch");
    EXPECT_EQ(FreeChests::AdsMissing(), Rules().CountWatchedAds) << "he has not seen its end";
    for (int i = 0; i < Rules().CountWatchedAds; ++i)
        WatchAt("Ads/Watch");
    Tap("Ads/Open");
    EXPECT_GT(FreeChests::TimeLeft(ads), Rules().TimeAdsChest - 60);
    AdsManager::Get().ShowReward({}, {}, {}, "x2_warehouse");
    stage.Away(engine::Seconds(static_cast<float>(Rules().TimeAdsChest)));
    stage.Advance(engine::Seconds(1));
    EXPECT_FALSE(FreeChests::IsReady(ads)) << "films that he saw before the chest was full don't count again";

    ShopUtil::Get().SetSubscription("knight");
    EXPECT_TRUE(FreeChests::OpenChest(ads)) << "subscribers need none";
}

TEST_F(FilmsTest, EachAdShortensTheWaitForAChest) {
    MenuChests::Add(3);
    MenuChests::StartChestWait(0);
    const std::int64_t whole = MenuChests::TimeLeft(0), step = Rules().SpeedUpChest.AdsTimeSpeed;
    Tap("ChestSlot[0]");
    engine::PhoneScript().Next("ads/show", 7);
    Tap("SpeedUpButtons/Ads");
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(TextOf("Toast/Title"), "No ad yet. Try again in a minute.");
    stage.Advance(engine::Seconds(3));
    EXPECT_GT(MenuChests::TimeLeft(0), whole - 60) << "there was nothing to see";
    WatchAt("SpeedUpButtons/Ads");
    EXPECT_NEAR(static_cast<double>(MenuChests::TimeLeft(0)), static_cast<double>(whole - step), 60);

    while (ChestSpeedUps::PauseLeft() == 0)
        ChestSpeedUps::Use(0);
    EXPECT_EQ(ChestSpeedUps::Used(), 0);
    MenuChests::Add(3);
    stage.Away(engine::Seconds(static_cast<float>(Rules().SpeedUpChest.AdsCooldown)));
    EXPECT_EQ(ChestSpeedUps::PauseLeft(), 0);
}

TEST_F(FilmsTest, AnAdForAChestThatIsReadyIsNotCounted) {
    MenuChests::Add(2);
    MenuChests::StartChestWait(0);
    stage.sinceBoot += static_cast<double>(MenuChests::TimeLeft(0));
    stage.Frames(2);
    ASSERT_TRUE(MenuChests::IsReady(0)) << "it has opened while the film ran";
    ChestSpeedUps::Use(0);
    EXPECT_EQ(ChestSpeedUps::Used(), 0);
}

TEST_F(FilmsTest, AnAdDoublesTheGoldOfTheMine) {
    Saves::Get().PutInt("tutorial_arena_number", 99);
    framework::Window::Open("houses/GoldMine");
    stage.Advance(engine::Seconds(1));
    const std::int64_t holds = Rules().OfflineGold.CraftGold.front().Capacity;
    engine::PhoneScript().Next("ads/show", "skipped");
    Tap("CollectTwice");
    stage.Advance(engine::Seconds(2));
    EXPECT_EQ(TextOf("Toast/Title"), "No reward: you closed the ad too early.");
    stage.Advance(engine::Seconds(3));
    EXPECT_EQ(MetaMoneyController::Get().DirectValue(), 0);
    WatchAt("CollectTwice");
    EXPECT_EQ(MetaMoneyController::Get().DirectValue(), 2 * holds);
}

TEST_F(FilmsTest, TheFreeChestIsReadyAgainAfterADay) {
    constexpr auto daily = ArenaChestCycle::Bonus;
    EXPECT_TRUE(FreeChests::OpenChest(daily)) << "the first one is full";
    EXPECT_FALSE(FreeChests::OpenChest(daily));
    stage.Advance(engine::Seconds(1));
    stage.Restart();
    WaitForMenu(stage);
    EXPECT_FALSE(FreeChests::IsReady(daily));
    stage.Away(engine::Seconds(static_cast<float>(Rules().TimeDailyChest)));
    EXPECT_TRUE(FreeChests::IsReady(daily));
    EXPECT_FALSE(FreeChests::IsReady(ArenaChestCycle::Pro)) << "he is no subscriber";
}

}  // namespace
}  // namespace game
