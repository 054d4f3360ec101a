#include "engine/objects/Object.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/ErrorAlert.h"
#include "framework/core/QNGC.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "game/battle/BattleManager.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/OfferRewards.h"
#include "game/goods/chests/MenuChests.h"
#include "game/progress/Lessons.h"
#include "game/progress/Saves.h"
#include "game/ui/meta/alerts/TopUiAlerts.h"
#include "game/ui/meta/chests/ChestOpening.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

class TopUiAlertsTest : public framework::StartedGame {
public:
    void Pass() { stage.Advance(engine::Seconds(0.5f)); }
};

TEST_F(TopUiAlertsTest, ABattleWithoutRoomForAChestMustBeConfirmed) {
    int fights = 0;
    const auto ask = [&] {
        TopUiAlerts::Get()->ShowConfirmFight([&] { ++fights; });
        Pass();
    };
    while (MenuChests::Places() > 1 && !MenuChests::At(MenuChests::Places() - 2))
        MenuChests::Add(1);
    ask();
    EXPECT_EQ(fights, 1) << "one place is free";
    EXPECT_FALSE(TopUiAlerts::Get()->IsShown());

    MenuChests::Add(1);
    MenuChests::StartChestWait(0);
    ask();
    Tap("FightAlert/Panel/Content/Chests/ChestSlot[0]");
    EXPECT_EQ(TextOf("SpeedUp/Panel/Ribbon/Title"), "") << "the ways to open it sooner are here already";
    Tap("FightAlert/Panel/Content/Buttons/Cancel");
    EXPECT_EQ(fights, 1);
    EXPECT_FALSE(TopUiAlerts::Get()->IsShown());
    ask();
    Tap("FightAlert/Panel/Content/Buttons/Fight");
    EXPECT_EQ(fights, 2) << "only the last one who asked is answered";

    Tap("Menu/Fight");
    EXPECT_TRUE(TopUiAlerts::Get()->IsShown()) << "the menu asks, too";
    Tap("FightAlert/Panel/Content/Buttons/Fight");
    EXPECT_TRUE(stage.Until(BattleManager::IsRunning));
}

TEST_F(TopUiAlertsTest, TheLastOpenedAlertClosesFirst) {
    TopUiAlerts& alerts = *TopUiAlerts::Get();
    alerts.CloseLastOpenAlert();
    const auto units = MainGameData::Get().ReturnListUnitBySelectedType(TypeSelectedIcon::SquadArrow);
    alerts.ShowAlertUnitInfo(*units.front());
    Pass();
    EXPECT_EQ(TextOf("UnitAlert/Panel/Ribbon/Title"), units.front()->GetNameFromLocale());
    int bought = 0;
    alerts.ShowConfirmCrystalAlert(250, [&] { ++bought; });
    Pass();
    EXPECT_EQ(TextOf("CrystalConfirm/Panel/Buttons/Buy/Price/Amount"), "250");
    alerts.CloseLastOpenAlert();
    Pass();
    EXPECT_EQ(bought, 0);
    EXPECT_TRUE(alerts.IsShown());
    alerts.ShowAlertTowersAvailable();
    Pass();
    EXPECT_EQ(TextOf("TowersAlert/Panel/Ribbon/Title"), "Towers unlocked!");
    alerts.CloseLastOpenAlert();
    alerts.CloseLastOpenAlert();
    Pass();
    EXPECT_FALSE(alerts.IsShown());

    Lessons::Get().isPlaying = true;
    alerts.ShowInfoChestAlert(1);
    EXPECT_FALSE(alerts.IsShown()) << "it would lie over what the lesson tells";
    Lessons::Get().isPlaying = false;
    alerts.ShowInfoChestAlert(1);
    EXPECT_TRUE(alerts.IsShown());
}

TEST_F(TopUiAlertsTest, NewsWaitsUntilAChestIsEmpty) {
    OfferRewards::Get().OpenChestWithId(1, false);
    framework::Window* opening = ChestOpening::ShowOpened();
    framework::QNGC::Feature<framework::AlertsFeature>()->AddAlert(
        std::make_shared<framework::ErrorAlert>("News", "", "Ok", [] {}));
    stage.Advance(engine::Seconds(2));
    EXPECT_EQ(TextOf("Error/Panel/Ribbon/Title"), "");
    opening->Close();
    stage.Advance(engine::Seconds(2));
    EXPECT_EQ(TextOf("Error/Panel/Ribbon/Title"), "News");
}

TEST_F(TopUiAlertsTest, NewsOfTowersAndOtherAlertsAreShownInTurn) {
    const auto tell = [](const char* news) {
        framework::QNGC::Feature<framework::AlertsFeature>()->AddAlert(
            std::make_shared<framework::ErrorAlert>(news, "", "Ok", [] {}));
    };
    const auto seen = [&] {
        Pass();
        return TextOf("Error/Panel/Ribbon/Title") + "|" + TextOf("TowersAlert/Panel/Ribbon/Title");
    };
    Lessons::SetLearned();
    Lessons::Get().areOn = true;
    Saves::Get().PutBoolean("is_show_towers", false);
    tell("A new league");
    Lessons::Get().onMenu.Raise();
    EXPECT_EQ(seen(), "A new league|");
    Tap("Error/Panel/Buttons/Yes");
    EXPECT_EQ(seen(), "|Towers unlocked!");
    tell("A gift");
    EXPECT_EQ(seen(), "|Towers unlocked!");
    TopUiAlerts::Get()->CloseLastOpenAlert();
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(seen(), "A gift|");
}

// Chests open only after the alerts that came earlier, which may explain them. Waiting chests of the same kind
// open together, including those of an older version's save.
TEST_F(TopUiAlertsTest, GivenChestsWaitForEarlierAlertsAndThenOpen) {
    framework::QNGC::Feature<framework::AlertsFeature>()->AddAlert(
        std::make_shared<framework::ErrorAlert>("News", "", "Ok", [] {}));
    Pass();
    const auto gold = [] { return MetaMoneyController::Get().DirectValue().ToLong(); };
    const std::int64_t before = gold();
    Saves::Get().PutArray("waiting_chests", {1});
    OfferRewards::Get().GiveKeptChests();
    EXPECT_TRUE(Saves::Get().GetArray("waiting_chests").empty());
    OfferRewards::Get().Give({{Reward::ChestWithId, 1}});
    EXPECT_GT(gold(), before) << "he has it already";
    Pass();
    EXPECT_FALSE(engine::Scenes::Get().Find<ChestOpening>());
    Tap("Error/Panel/Buttons/Yes");
    auto* opening = engine::Scenes::Get().Find<ChestOpening>();
    ASSERT_TRUE(opening);
    EXPECT_EQ(OfferRewards::Get().ChestsAlerts().back()->chests.GoldFromChest, gold() - before) << "he sees all of it";

    OfferRewards::Get().Give({{Reward::ChestWithId, 1}});
    Pass();
    EXPECT_EQ(engine::Scenes::Get().FindAll<ChestOpening>().size(), 1u) << "the next one waits";
    framework::Window::Of(*opening)->Close();
    Pass();
    EXPECT_TRUE(engine::Scenes::Get().Find<ChestOpening>());
}

// The player closes the game while a message promises him a chest, and the next time before he has opened the chest.
TEST_F(TopUiAlertsTest, AGivenChestOpensAfterRestartsUntilThePlayerHasSeenItsContents) {
    framework::QNGC::Feature<framework::AlertsFeature>()->AddAlert(
        std::make_shared<framework::ErrorAlert>("A chest is yours", "", "Ok", [] {}));
    OfferRewards::Get().Give({{Reward::ChestWithId, 1}});
    const OpenedChests promised = OfferRewards::Get().opened;
    const auto gold = MetaMoneyController::Get().DirectValue();
    const auto restart = [this] {
        stage.Advance(engine::Seconds(2));
        stage.Restart();
        WaitForMenu(stage);
        stage.Advance(engine::Seconds(2));
        return engine::Scenes::Get().Find<ChestOpening>() != nullptr;
    };
    for (int start = 0; start < 2; ++start) {
        ASSERT_TRUE(restart());
        ASSERT_EQ(OfferRewards::Get().ChestsAlerts().size(), 1u);
        const OpenedChests& shown = OfferRewards::Get().ChestsAlerts().front()->chests;
        EXPECT_EQ(shown.GoldFromChest, promised.GoldFromChest);
        EXPECT_EQ(shown.FromChest.size(), promised.FromChest.size());
        EXPECT_EQ(MetaMoneyController::Get().DirectValue(), gold) << "he got it only once";
    }
    EmptyChests();
    EXPECT_FALSE(restart()) << "he has seen everything";
}

// A quest from newer services may have only rewards that this game doesn't know.
TEST_F(TopUiAlertsTest, WithoutRewardsNoListOfThemOpens) {
    OfferRewards::Get().GiveUntaken({});
    Pass();
    EXPECT_EQ(TextOf("UntakenRewards/Ribbon/Title"), "");
    OfferRewards::Get().GiveUntaken({{Reward::Gold, 0, 10}});
    Pass();
    EXPECT_EQ(TextOf("UntakenRewards/Ribbon/Title"), "Earned earlier");
}

TEST_F(TopUiAlertsTest, TowersAreAnnouncedOnceAfterTheTutorial) {
    const auto openMenu = [this] {
        Lessons::Get().onMenu.Raise();
        Pass();
        return TopUiAlerts::Get()->IsShown();
    };
    EXPECT_FALSE(openMenu()) << "he knows them";
    Saves::Get().PutBoolean("is_show_towers", false);
    Lessons::Get().areOn = true;
    EXPECT_FALSE(openMenu()) << "he is still taught";
    Lessons::SetLearned();
    EXPECT_TRUE(openMenu());
    TopUiAlerts::Get()->CloseLastOpenAlert();
    Pass();
    EXPECT_FALSE(openMenu()) << "once is enough";
}

TEST_F(TopUiAlertsTest, MenuBadgesCountWaitingItems) {
    class Clans : public framework::IClanStatus {
    public:
        bool Registered() const override { return true; }
        std::shared_ptr<const framework::Clan> OwnClan() const override { return nullptr; }
        void CheckCounters() const override { ++questions; }

        mutable int questions = 0;
    } clans;
    auto& screens = framework::QNGC::Feature<framework::ScreensFeature>()->CoreScreensSystem();
    screens.ConnectClans(&clans);
    Pass();
    EXPECT_GT(clans.questions, 0) << "a player in his castle is told at once";
    screens.ConnectClans(nullptr);

    framework::Window::Open("battle/ShopBadge");
    stage.Advance(engine::Seconds(1.5f));
    EXPECT_EQ(TextOf("ShopBadge/Full/Amount"), "1") << "a chest for nothing";
    Saves::Get().PutInt("count_watched_ads", static_cast<int>(P::Get().config->Data.CountWatchedAds));
    stage.Advance(engine::Seconds(1.5f));
    EXPECT_EQ(TextOf("ShopBadge/Full/Amount"), "2");
    Saves::Get().PutInt("count_watched_ads", 0);
    Saves::Get().PutLong("chest_menu_8888", P::Get().GetTimeSeconds() + 100);
    stage.Advance(engine::Seconds(1.5f));
    EXPECT_EQ(TextOf("ShopBadge/Full/Amount"), "");
}

}  // namespace
}  // namespace game
