/*
 * Registers the store's components with the engine's class registry, including the offers and
 * rewards, and defines the views for the two currencies on the spot. A new store component has to
 * join the list in RegisterStore.
 */
#include "game/ui/meta/store/Classes.h"

#include "engine/base/Classes.h"
#include "game/goods/CrystalController.h"
#include "game/goods/CurrencyViewComponent.h"
#include "game/goods/MetaMoneyController.h"
#include "game/ui/meta/store/IncomeFlight.h"
#include "game/ui/meta/store/OneTapChest.h"
#include "game/ui/meta/store/OpensPacks.h"
#include "game/ui/meta/store/ShopIndicator.h"
#include "game/ui/meta/store/StoreCampaign.h"
#include "game/ui/meta/store/StoreChest.h"
#include "game/ui/meta/store/StoreMenu.h"
#include "game/ui/meta/store/StorePack.h"
#include "game/ui/meta/store/StoreSlot.h"
#include "game/ui/meta/store/StoreSubscription.h"
#include "game/ui/meta/store/TimerUpdateSlots.h"
#include "game/ui/meta/store/UnitView.h"
#include "game/ui/meta/store/offers/ChestOfferScreen.h"
#include "game/ui/meta/store/offers/OfferButton.h"
#include "game/ui/meta/store/offers/OfferButtonsContainer.h"
#include "game/ui/meta/store/offers/OffersContainer.h"
#include "game/ui/meta/store/offers/TwoUnitsScreen.h"
#include "game/ui/meta/store/offers/UnitOfferScreen.h"
#include "game/ui/meta/store/rewards/BattlePassLevelIndicator.h"
#include "game/ui/meta/store/rewards/RewardBlock.h"
#include "game/ui/meta/store/rewards/RewardItemGamePass.h"
#include "game/ui/meta/store/rewards/RewardOpenableChestItem.h"
#include "game/ui/meta/store/rewards/RewardTile.h"

namespace game {

// Ties a CurrencyViewComponent to one currency at compile time, so each currency needs no class of
// its own. The controller must have a static Get whose result converts to Currency&; it is asked
// on each call and not stored here.
template <class Controller>
class ViewOf : public CurrencyViewComponent {
protected:
    Currency& CurrentCurrency() const override { return Controller::Get(); }
};

// The plain classes are added as one list. The two instances of ViewOf are added with explicit
// names, which tell them apart without mentioning the template; a further currency needs another
// such line with a name of its own.
void RegisterStore() {
    engine::Classes::Get()
        .Add<BattlePassLevelIndicator, ChestOfferScreen, IncomeFlight, OfferButton, OfferButtonsContainer,
             OffersContainer, OneTapChest, OpensPacks, RewardBlock, RewardItem, RewardItemGamePass,
             RewardOpenableChestItem, RewardTile, ShopIndicator, StoreCampaign, StoreChest, StoreMenu, StorePack,
             StoreSlot, StoreSubscription, TimerUpdateSlots, TwoUnitsScreen, UnitOfferScreen, UnitView>()
        .Add<ViewOf<CrystalController>>("CrystalControllerComponent")
        .Add<ViewOf<MetaMoneyController>>("MetaMoneyControllerComponent");
}

}  // namespace game
