#include "game/ui/meta/store/Classes.h"

#include "engine/base/Classes.h"
#include "game/flow/CrystalController.h"
#include "game/flow/CurrencyViewComponent.h"
#include "game/flow/MetaMoneyController.h"
#include "game/ui/meta/store/BattlePassLevelIndicator.h"
#include "game/ui/meta/store/ChestOfferScreen.h"
#include "game/ui/meta/store/OfferButton.h"
#include "game/ui/meta/store/OfferButtonsContainer.h"
#include "game/ui/meta/store/OpensPacks.h"
#include "game/ui/meta/store/RewardBlock.h"
#include "game/ui/meta/store/RewardItemGamePass.h"
#include "game/ui/meta/store/RewardOpenableChestItem.h"
#include "game/ui/meta/store/RewardTile.h"
#include "game/ui/meta/store/ShopIndicator.h"
#include "game/ui/meta/store/StoreCampaign.h"
#include "game/ui/meta/store/StoreChest.h"
#include "game/ui/meta/store/StoreMenu.h"
#include "game/ui/meta/store/StorePack.h"
#include "game/ui/meta/store/StoreSlot.h"
#include "game/ui/meta/store/StoreSubscription.h"
#include "game/ui/meta/store/TimerUpdateSlots.h"
#include "game/ui/meta/store/TwoUnitsScreen.h"
#include "game/ui/meta/store/UnitOfferScreen.h"
#include "game/ui/meta/store/UnitView.h"

namespace game {

template <class Controller>
class ViewOf : public CurrencyViewComponent {
protected:
    Currency& CurrentCurrency() const override { return Controller::Get(); }
};

void RegisterStore() {
    engine::Classes::Get()
        .Add<ViewOf<CrystalController>>("CrystalControllerComponent")
        .Add<ViewOf<MetaMoneyController>>("MetaMoneyControllerComponent")
        .Add<BattlePassLevelIndicator>("BattlePassLevelIndicator")
        .Add<ChestOfferScreen>("ChestOfferScreen")
        .Add<OfferButton>("OfferButton")
        .Add<OfferButtonsContainer>("OfferButtonsContainer")
        .Add<OpensPacks>("OpensPacks")
        .Add<RewardBlock>("RewardBlock")
        .Add<RewardItem>("RewardItem")
        .Add<RewardItemGamePass>("RewardItemGamePass")
        .Add<RewardOpenableChestItem>("RewardOpenableChestItem")
        .Add<RewardTile>("RewardTile")
        .Add<ShopIndicator>("ShopIndicator")
        .Add<StoreCampaign>("StoreCampaign")
        .Add<StoreChest>("StoreChest")
        .Add<StoreMenu>("StoreMenu")
        .Add<StorePack>("StorePack")
        .Add<StoreSlot>("StoreSlot")
        .Add<StoreSubscription>("StoreSubscription")
        .Add<TimerUpdateSlots>("TimerUpdateSlots")
        .Add<TwoUnitsScreen>("TwoUnitsScreen")
        .Add<UnitOfferScreen>("UnitOfferScreen")
        .Add<UnitView>("UnitView");
}

}  // namespace game
