/*
 * Plays the shop of a started game the way a player would: it taps widgets by their paths, lets
 * game time run, then compares what is on screen with the money, cards, saves and offers behind
 * it. The tests prepare their state straight through the game's singletons and use the tap and
 * text helpers inherited from the fixture. Screens move and open over time, so the calls that
 * advance the stage between a tap and a check are part of the test. Paths name widgets of the
 * screen that is open, so the order of taps matters.
 */
#include <algorithm>
#include <gmock/gmock.h>
#include <memory>
#include <nlohmann/json.hpp>
#include <string>

#include "engine/phone/PhoneScript.h"
#include "engine/probe/VisibleWidgets.h"
#include "engine/screen/Screen.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/store/offers/OffersFeature.h"
#include "framework/store/wheel/RewardAlert.h"
#include "framework/uikit/Window.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/StoreRecords.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/OfferRewards.h"
#include "game/goods/UnitsCards.h"
#include "game/goods/chests/FreeChests.h"
#include "game/goods/shop/CardsForSale.h"
#include "game/goods/shop/RtsOfferTriggers.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/players/DefaultSlotsGenerator.h"
#include "game/progress/Saves.h"
#include "game/ui/meta/chests/ChestOpening.h"
#include "game/ui/meta/houses/cards/CardState.h"
#include "game/ui/meta/store/offers/OfferScreen.h"
#include "game/units/UpgradeWorker.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

class StoreScreensTest : public framework::StartedGame {
public:
    // Matches the part anywhere in the path of a visible widget, so "OfferChest/" finds whatever
    // lies below that window. An unknown path gives false too, so after a widget is renamed the
    // checks that expect false still pass and have to be updated by hand.
    bool IsSeen(std::string_view part) const {
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
            if (widget.path.find(part) != std::string::npos)
                return true;
        return false;
    }
};

TEST_F(StoreScreensTest, ACardCanBeBoughtOnceAndThenUnlocked) {
    // The test buys and then unlocks, so the shop is redrawn until its first card is one that the
    // player doesn't have open yet.
    while (CardState(*CardsForSale::Get().Units().front().card).IsOpen())
        CardsForSale::Get().Redraw();
    const CardsForSale::Slot first = CardsForSale::Get().Units().front();
    const std::int64_t price = CardState(*first.card).NextStep().prices.front().amount.ToLong();
    // Enough for the cards, for unlocking and 1 more. The purchase must therefore leave price + 1,
    // and unlocking must leave exactly 1, which shows that both were charged once and in full.
    MetaMoneyController::Get().Add(first.sale->Price + price + 1);
    Tap("Shop");
    EXPECT_EQ(TextOf("Content/StoreSlot/Note"), "Unlocking: " + std::to_string(price) + " gold");
    Tap("Content/StoreSlot/Info[0]");
    EXPECT_EQ(TextOf("UnitAlert/Panel/Ribbon/Title"), first.card->GetNameFromLocale());
    PressBack();
    Tap("Content/StoreSlot/Buy[0]");
    EXPECT_EQ(UnitsCards::GetUnitCard(first.card->idObject), first.sale->CountCards);
    EXPECT_EQ(TextOf("ChestCard/Amount"), "x" + std::to_string(first.sale->CountCards)) << "it is cheered";
    EXPECT_EQ(TextOf("ChestCard/Bar/Amount"),
              std::to_string(first.sale->CountCards) + " / " + std::to_string(CardState(*first.card).Needed()));
    Tap("ChestOpening/Continue");
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(MetaMoneyController::Get().DirectValue().ToLong(), price + 1);
    // The bought cards alone don't unlock the unit. This second step costs the gold that the note
    // announced, and only after it is the unit expected among the slots.
    Tap("Content/StoreSlot/Create[0]");
    Tap("ChestOpening/Continue");
    EXPECT_THAT(DefaultSlotsGenerator(CategorySpawnObject::Units).GetSlots(), testing::Contains(first.card->idObject));
    EXPECT_EQ(MetaMoneyController::Get().DirectValue().ToLong(), 1);

    // A new start reads the state back from the saves, so the slot is still bought only if the
    // purchase was stored and the restart didn't draw new cards.
    stage.Restart();
    WaitForMenu(stage);
    EXPECT_TRUE(CardsForSale::Get().Units().front().IsBuy());
    Tap("Shop");
    EXPECT_TRUE(IsSeen("Content/StoreSlot/Bought"));
}

TEST_F(StoreScreensTest, ACardAtItsTopLevelIsMarkedInTheShop) {
    // The opposite of the loop above: only a card that is already open can be raised to its top
    // level here.
    while (!CardState(*CardsForSale::Get().Units().front().card).IsOpen())
        CardsForSale::Get().Redraw();
    const InfoUpgrade& upgrade = *CardsForSale::Get().Units().front().card->GetUpgrade();
    // The number of entries in upgradeParam is used as the highest level: with 5 entries the card
    // is raised to level 5.
    P::Get().MenuUpgradeWorker->UpgradeToLevel(static_cast<int>(upgrade.upgradeParam.size()), upgrade, true);
    Tap("Shop");
    EXPECT_EQ(TextOf("Content/StoreSlot/Note"), "Top level");
}

TEST_F(StoreScreensTest, TheGiftSignOfTheShopLeadsToTheFreeChest) {
    Tap("Menu/Shop/Bonus");
    ASSERT_TRUE(IsSeen("Pages/Chests"));
    // Leaves the chests page first, otherwise the check after the next tap would hold even if that
    // tap did nothing.
    Tap("Tabs/Units");
    Tap("Tabs/Chests/Free");
    ASSERT_TRUE(IsSeen("Pages/Chests")) << "the same present shows the way in the shop";
    // The chest is opened directly and not by a tap, so both signs have to notice by themselves
    // that the present is gone.
    ASSERT_TRUE(FreeChests::OpenChest(ArenaChestCycle::Bonus));
    stage.Advance(engine::Seconds(1.5f));
    EXPECT_FALSE(IsSeen("Tabs/Chests/Free"));
    PressBack();
    stage.Advance(engine::Seconds(1.5f));
    EXPECT_FALSE(IsSeen("Menu/Shop/Bonus")) << "nothing is left of it";
}

TEST_F(StoreScreensTest, ThingsThatAreNotFreeAreNotLabelledAsFree) {
    Tap("Shop");
    Tap("Tabs/Chests");
    EXPECT_EQ(TextOf("Daily/Open/Title"), "Open");
    EXPECT_EQ(TextOf("Pro/Open/Title"), "For knights");
    Tap("Tabs/Campaign");
    EXPECT_EQ(TextOf("Campaign/Board/Side/Free"), "Free in the Crown League");
    Saves::Get().PutBoolean("store_campaign_bought", true);
    // The shop is closed and opened again, so the label is read from a page that was opened after
    // the purchase was noted in the saves.
    PressBack();
    Tap("Shop");
    Tap("Tabs/Campaign");
    EXPECT_EQ(TextOf("Campaign/Board/Side/Free"), "");
}

TEST_F(StoreScreensTest, APlayerWithTooLittleMoneyIsLedToTheCurrencyPage) {
    Tap("Shop");
    Tap("Content/StoreSlot/Buy[0]");
    EXPECT_TRUE(IsSeen("Pages/Currency"));
    EXPECT_FALSE(IsSeen("Pages/Units"));
    // Whether a price counts as red is read from the Plate below the buy button being active, not
    // from a colour.
    const auto isRed = [&](int pack) {
        const std::string button = "Content/StorePack/Buy[" + std::to_string(pack) + "]";
        return engine::Finger(*stage.app).Find(button).object->Child("Plate")->IsActive();
    };
    EXPECT_TRUE(isRed(0)) << "gold costs crystals, which he has not got either";
    // Buying gold without crystals leads on to the packs for real money. The same button paths
    // then belong to those packs, which is why isRed can be used again below.
    Tap("Content/StorePack/Buy[0]");
    stage.Advance(engine::Seconds(1));
    for (const int pack : {0, 1, 2})
        EXPECT_FALSE(isRed(pack)) << "prices in real money are never red";
}

TEST_F(StoreScreensTest, AnOfferOpensByItselfAndGivesWhatItShows) {
    const auto& offers = framework::QNGC::Feature<framework::OffersFeature>()->Storage();
    // 0.499 is 49.9 percent. Rounding to the nearest number would promise 50%, so the title has to
    // be rounded down to 49%.
    offers.FindShopItemByName("first_chest")->Discount = 0.499f;
    framework::QNGC::Feature<framework::OffersFeature>()->RegisterTriggerEvent(BattlesCountTriggerEvent(6));
    // Six key presses, half a second apart, keep the player busy for 3 seconds. The offer must
    // hold back during that time and open once he has paused.
    for (int tap = 0; tap < 6; ++tap) {
        engine::Finger(*stage.app).Key("Space");
        stage.Advance(engine::Seconds(0.5f));
    }
    EXPECT_FALSE(IsSeen("OfferChest/")) << "the next tap would hit it";
    stage.Advance(engine::Seconds(2));
    ASSERT_TRUE(IsSeen("OfferChest/"));
    EXPECT_THAT(TextOf("OfferChest/Panel/Content/Discount/Title"), testing::EndsWith(" 49%"))
        << "never more than it is";
    Tap("OfferChest/Panel/Content/Info");
    EXPECT_EQ(TextOf("Epic/Amount"), "33%") << "one of three, also in the first league";
    PressBack();
    // The price changes while the offer is open, so the window has to take it over without being
    // opened again.
    offers.FindShopItemByName("first_chest")->UpdateMetadata({.price = "0,99 €"});
    EXPECT_EQ(TextOf("Buy/Price/Amount"), "0,99 €") << "the store has told it late";
    Tap("OfferChest/Panel/Content/Buy");
    stage.Advance(engine::Seconds(2));
    // The offer gives 4000 and its chest 600. Both are in the balance while the chest is still
    // being opened on screen, so the reward doesn't depend on the player watching it to the end.
    EXPECT_EQ(MetaMoneyController::Get().DirectValue().ToLong(), 4600) << "600 are from the chest";
    EXPECT_EQ(TextOf("Menu/Gold/Amount"), "4.60K");
    EXPECT_FALSE(IsSeen("OfferChest/"));
    EXPECT_TRUE(IsSeen("ChestOpening/")) << "the offer's chest opens";
}

TEST_F(StoreScreensTest, AnOffersTimeBeginsWhenThePlayerFirstSeesIt) {
    constexpr int hour = 3600;
    // The event starts the offer, but the game is saved and restarted before the offer has had
    // time to open.
    framework::QNGC::Feature<framework::OffersFeature>()->RegisterTriggerEvent(BattlesCountTriggerEvent(6));
    Saves::Get().Save();
    stage.Frames(2);
    stage.Restart(engine::Seconds(23 * hour));  // he closes the game right after the battle
    WaitForMenu(stage);
    stage.Advance(engine::Seconds(2));
    ASSERT_TRUE(IsSeen("OfferChest/"));
    // If the time ran from the battle, the 23 hours away would already be used up. More than 23
    // hours left shows that it began with this first look.
    EXPECT_GT(OfferTimeLeft("first_chest"), 23 * hour);
    PressBack();
    stage.Frames(2);
    stage.Restart(engine::Seconds(5 * hour));
    WaitForMenu(stage);
    Tap("Offers/OfferButton");
    ASSERT_TRUE(IsSeen("OfferChest/"));
    // More than 23 hours were left before, so 5 hours away must bring it below 19. A clock that
    // started anew with the second look would be above 23 again.
    EXPECT_LT(OfferTimeLeft("first_chest"), 19 * hour) << "looking at it again doesn't give more time";
}

TEST_F(StoreScreensTest, OffersDoNotCoverOtherButtonsOnAPhoneWithANotch) {
    constexpr float notch = 88;
    // Size and safe area are set before the scene is loaded, so that the menu is laid out for them
    // from its start.
    engine::Screen::Get().Resize(1624, 750);
    engine::Screen::Get().safeArea = {{notch, 0}, {1624 - notch, 750}};
    framework::QNGC::Feature<framework::OffersFeature>()->RegisterTriggerEvent(LocationPassedTriggerEvent(2));
    engine::Scenes::Get().Load("MenuScene");
    stage.Advance(engine::Seconds(1));
    const std::vector<engine::Widget> seen = engine::VisibleWidgets(*stage.app);
    const auto button = [&](std::string_view end) {
        const auto found = std::ranges::find_if(seen, [&](const auto& one) { return one.path.ends_with(end); });
        // A button that isn't found gives an empty box. Its width of 0 makes the product below 0
        // and stops the test there, since an empty box would say nothing about overlapping.
        return found == seen.end() ? engine::Box{} : found->pixels;
    };
    const engine::Box offer = button("Offers/OfferButton"), clans = button("Menu/Clans");
    ASSERT_GT(offer.size.x * clans.size.x, 0);
    EXPECT_FALSE(offer.Touches(clans));
}

TEST_F(StoreScreensTest, EachOfferStartsWithinAMonth) {
    // The assumed month: one battle a day and 1800 of playing time a day, so the last day stands
    // at 30 battles and 30 * 1800 = 54000.
    constexpr int days = 30, daily = 1800;
    std::vector<std::unique_ptr<framework::OfferTriggerEvent>> news;
    for (int day = 1; day <= days; ++day) {
        news.push_back(std::make_unique<BattlesCountTriggerEvent>(day));
        news.push_back(std::make_unique<TimeAfterTutorialTriggerEvent>(day * daily));
    }
    for (const auto& castle : P::Get().castlesConfig->MetaCastles)
        news.push_back(std::make_unique<LocationPassedTriggerEvent>(castle.Id));
    // One trigger that answers one of the events is enough for an offer. An offer without triggers
    // fails, because any_of is false for an empty list.
    for (const auto& offer : framework::QNGC::Feature<framework::OffersFeature>()->Storage().Offers())
        EXPECT_TRUE(std::ranges::any_of(offer->Triggers(), [&](const auto& trigger) {
            return std::ranges::any_of(news, [&](const auto& one) { return trigger->TriggersOnEvent(*one); });
        })) << offer->Id;
}

TEST_F(StoreScreensTest, APrizeIsShownAndTaken) {
    auto* alerts = framework::QNGC::Feature<framework::AlertsFeature>();
    // The alert is only handed to the feature. The window has to come up by itself within the half
    // second that follows.
    alerts->AddAlert(std::make_shared<framework::RewardAlert>("sprites/icons/gold", "Gold", "250"));
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_EQ(TextOf("Reward/Name/Title") + TextOf("Reward/Amount"), "Gold250");
    Tap("WheelReward/Take");
    EXPECT_FALSE(IsSeen("WheelReward"));
}

// Unlike chests that are bought for crystals, a royal chest that was paid for with money doesn't draw from
// PoolCardsShop.
TEST_F(StoreScreensTest, APaidRoyalChestHoldsAllCards) {
    const auto own = P::Get().config;
    // The pool is emptied in a copy, so the config that was loaded stays as it is. A chest that
    // drew from this pool would hold no cards and fail the last check.
    auto without = std::make_shared<Config>(*own);
    without->Collections.PoolCardsShop = {};
    P::Get().config = without;
    // Stands for a chest that was paid for but not yet opened. It has to be in the saves before
    // GiveKeptChests looks for it.
    Saves::Get().PutString("chest_real_pending", "com.castles.game.iap.ch8");
    OfferRewards::Get().GiveKeptChests();
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_TRUE(IsSeen("ChestOpening/")) << "the game ended before it was opened";
    EXPECT_FALSE(OfferRewards::Get().opened.FromChest.empty());
}

TEST_F(StoreScreensTest, FastTapsThroughAChestBuyNothingBehindIt) {
    CrystalController::Get().Add(10000);
    Tap("Shop");
    Tap("Tabs/Chests");
    // The place of the buy button is noted before the chest covers it. The taps below go to this
    // point, whatever lies there by then.
    const engine::Vec2 button = engine::Finger(*stage.app).Find("Paid/Wood/Buy").pixels.Center();
    OfferRewards::Get().OpenChest(ArenaChestCycle::Wood, false);
    const engine::Ref<framework::Window> chest(ChestOpening::ShowOpened());
    stage.Advance(engine::Seconds(2));
    engine::Finger finger(*stage.app);
    // Taps count only once the chest is gone or no longer open afterwards. So the tap that closes
    // it is the first, and one more follows on the place of the button.
    for (int tapsBehind = 0; tapsBehind < 2;) {
        finger.Press(button);
        stage.Frames(2);
        finger.Release();
        stage.Advance(engine::Seconds(0.3f));
        tapsBehind += !chest || !chest->IsOpen();
    }
    EXPECT_FALSE(IsSeen("CrystalConfirm"));
}

TEST_F(StoreScreensTest, TwoQuickTapsBuyOnce) {
    const CardsForSale::Slot gold = CardsForSale::Get().Units().front(), crystals = CardsForSale::Get().Units().back();
    // Five times each price leaves room for a second purchase, so a doubled one would really go
    // through and show as 3 prices left instead of 4.
    MetaMoneyController::Get().Add(5 * gold.sale->Price);
    CrystalController::Get().Add(5 * crystals.sale->Price);
    Tap("Shop");
    const auto tapTwice = [&](const char* path) {
        const engine::Vec2 place = engine::Finger(*stage.app).Find(path).pixels.Center();
        engine::Finger finger(*stage.app);
        // No frame is run between the two taps, so the screen has no chance to hide or block the
        // button after the first one.
        for (int i = 0; i < 2; ++i) {
            finger.Press(place);
            finger.Release();
        }
        stage.Advance(engine::Seconds(0.5f));
    };
    tapTwice("Content/StoreSlot/Buy[0]");
    EXPECT_EQ(MetaMoneyController::Get().DirectValue().ToLong(), 4 * gold.sale->Price);
    Tap("ChestOpening/Continue");
    stage.Advance(engine::Seconds(1));
    engine::Finger(*stage.app).Drag("Content/StoreSlot/Buy[1]", {-900, 0});
    stage.Advance(engine::Seconds(1));
    tapTwice("Content/StoreSlot/Buy[3]");
    EXPECT_EQ(TextOf("CrystalConfirm/Panel/Text"),
              crystals.card->GetNameFromLocale() + " x" + std::to_string(crystals.sale->CountCards));
    // If the two taps had opened two questions, both would be answered here and the crystals would
    // be paid twice.
    for (int i = 0; i < 2; ++i)
        if (IsSeen("CrystalConfirm"))
            Tap("CrystalConfirm/Panel/Buttons/Buy");
    EXPECT_EQ(CrystalController::Get().DirectValue().ToLong(), 4 * crystals.sale->Price);
}

TEST_F(StoreScreensTest, TwoQuickTapsPayOnce) {
    Tap("Shop");
    // The player has no money, so the first tap leads to the gold packs and the second from there
    // to the crystal packs.
    for (const char* tooDear : {"Content/StoreSlot/Buy[0]", "Content/StorePack/Buy[0]"})
        Tap(tooDear);
    stage.Advance(engine::Seconds(1));
    // The title of the pack is the number of crystals it gives. It is later compared with the
    // whole balance, which a second payment would have doubled.
    const std::string crystals = TextOf("StorePack/Title");
    const engine::Vec2 place = engine::Finger(*stage.app).Find("Content/StorePack/Buy[0]").pixels.Center();
    engine::Finger finger(*stage.app);
    for (int i = 0; i < 2; ++i) {
        finger.Press(place);
        stage.Frames(2);
        finger.Release();
        stage.Advance(engine::Seconds(0.2f));
    }
    stage.Advance(engine::Seconds(1));
    EXPECT_EQ(CrystalController::Get().DirectValue().ToString(), crystals);
}

TEST_F(StoreScreensTest, ARedrawIsNotPaidIfNewOffersHaveJustCome) {
    CrystalController::Get().Add(100);
    Tap("Shop");
    // A redraw costs 15 crystals. In the first round new cards have come while the question was
    // open, so all 100 stay. In the second nothing has changed, so 100 - 15 = 85 are left.
    for (const int left : {100, 85}) {  // first the player waits for a day before he agrees, then he agrees at once
        Tap("Timer/Redraw");
        stage.sinceBoot += left == 100 ? 86'400 : 0;
        stage.Frames(2);
        Tap("CrystalConfirm/Panel/Buttons/Buy");
        EXPECT_EQ(CrystalController::Get().DirectValue().ToLong(), left);
    }
}

TEST_F(StoreScreensTest, AnOfferThatIsPaidLateIsShown) {
    framework::QNGC::Feature<framework::OffersFeature>()->RegisterTriggerEvent(BattlesCountTriggerEvent(6));
    stage.Advance(engine::Seconds(2));
    // The answer has to be prepared before the tap that asks for it. It comes after 20 seconds:
    // the player leaves at 16, and the checks follow at 26, when he has long closed the offer.
    engine::PhoneScript().Next("billing/buy", {{"after", 20}});
    Tap("OfferChest/Panel/Content/Buy");
    stage.Advance(engine::Seconds(16));
    PressBack();
    EXPECT_FALSE(IsSeen("OfferChest/"));
    stage.Advance(engine::Seconds(10));
    EXPECT_EQ(MetaMoneyController::Get().DirectValue().ToLong(), 4600);
    EXPECT_TRUE(IsSeen("ChestOpening/")) << "the offer's chest opens";
}

TEST_F(StoreScreensTest, APublishedPackAppearsInTheShop) {
    auto today = std::make_shared<Config>(*P::Get().config);
    StoreItem gold;
    gold.Value = 60'000;
    gold.Price = 500;
    today->Collections.StoreItems.push_back(gold);
    // The config is replaced while the game is running, so the pack appears only if the shop reads
    // the current one and not what it saw at the start.
    P::Get().config = today;
    Tap("Gold/Plus");
    EXPECT_TRUE(std::ranges::count(engine::VisibleWidgets(*stage.app), "60K", &engine::Widget::text));
}

TEST_F(StoreScreensTest, PricesThatArriveLateAreShownAtTheirPacks) {
    Tap("Crystals/Plus");
    // The row is moved away and back first, so that the prices are refreshed on packs that have
    // already been scrolled.
    for (const float way : {-900.f, 900.f, 900.f}) {
        engine::Finger(*stage.app).Drag("Content/StorePack/Buy[1]", {way, 0});
        stage.Advance(engine::Seconds(1));
    }
    // Joins prices and titles in the order in which they are seen, so a price that lands at the
    // wrong pack changes the text even though the same prices are still on screen.
    const auto prices = [&] {
        std::string all;
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
            if (widget.path.ends_with("Buy/Price/Amount") || widget.path.ends_with("StorePack/Title"))
                all += widget.text + " ";
        return all;
    };
    const std::string before = prices();
    ShopUtil::Get().UpdatePurchaseItemsPrices();
    EXPECT_EQ(prices(), before);
}

}  // namespace
}  // namespace game
