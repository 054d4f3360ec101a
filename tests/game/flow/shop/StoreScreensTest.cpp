#include <memory>
#include <string>

#include "engine/probe/VisibleWidgets.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/store/offers/OffersFeature.h"
#include "framework/store/wheel/RewardAlert.h"
#include "game/data/ModelSpawnMapObject.h"
#include "game/data/StoreRecords.h"
#include "game/flow/MetaMoneyController.h"
#include "game/flow/UnitsCards.h"
#include "game/flow/shop/CardsForSale.h"
#include "game/flow/shop/RtsOfferTriggers.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

class StoreScreensTest : public framework::StartedGame {
public:
    bool IsSeen(std::string_view part) const {
        for (const engine::Widget& widget : engine::VisibleWidgets(*stage.app))
            if (widget.path.find(part) != std::string::npos)
                return true;
        return false;
    }
};

TEST_F(StoreScreensTest, ACardIsBoughtOnce) {
    const CardsForSale::Slot first = CardsForSale::Get().Units().front();
    MetaMoneyController::Get().Add(first.sale->Price + 1);
    Tap("Shop");
    Tap("Content/StoreSlot/Buy[0]");
    EXPECT_EQ(UnitsCards::GetUnitCard(first.card->idObject), first.sale->CountCards);
    EXPECT_EQ(MetaMoneyController::Get().DirectValue().ToLong(), 1);

    stage.Restart();
    WaitForMenu(stage);
    EXPECT_TRUE(CardsForSale::Get().Units().front().IsBuy());
    Tap("Shop");
    EXPECT_TRUE(IsSeen("Content/StoreSlot/Bought"));
}

TEST_F(StoreScreensTest, WhoIsShortOfMoneySeesWhereThereIsMore) {
    Tap("Shop");
    Tap("Content/StoreSlot/Buy[0]");
    EXPECT_TRUE(IsSeen("Pages/Currency"));
    EXPECT_FALSE(IsSeen("Pages/Units"));
}

TEST_F(StoreScreensTest, AnOfferShowsItselfAndGivesWhatItShows) {
    framework::QNGC::Feature<framework::OffersFeature>()->RegisterTriggerEvent(BattlesCountTriggerEvent(6));
    stage.Advance(engine::Seconds(2));
    ASSERT_TRUE(IsSeen("OfferChest/"));
    Tap("OfferChest/Panel/Content/Buy");
    stage.Advance(engine::Seconds(2));
    EXPECT_EQ(MetaMoneyController::Get().DirectValue().ToLong(), 1200) << "200 are from the chest";
    EXPECT_EQ(TextOf("Menu/Gold/Amount"), "1,200");
    EXPECT_FALSE(IsSeen("OfferChest/"));
    EXPECT_EQ(TextOf("Rewards/Rewards/RewardTile/Amount"), "200") << "what was in the chest";
}

TEST_F(StoreScreensTest, APrizeIsShownAndTaken) {
    auto* alerts = framework::QNGC::Feature<framework::AlertsFeature>();
    alerts->AddAlert(std::make_shared<framework::RewardAlert>("sprites/icons/gold", "Gold", "250"));
    stage.Advance(engine::Seconds(0.5f));
    EXPECT_EQ(TextOf("Reward/Name/Title") + TextOf("Reward/Amount"), "Gold250");
    Tap("WheelReward/Take");
    EXPECT_FALSE(IsSeen("WheelReward"));
}

}  // namespace
}  // namespace game
