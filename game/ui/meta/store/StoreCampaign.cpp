#include "game/ui/meta/store/StoreCampaign.h"

#include "game/flow/Saves.h"
#include "game/flow/shop/PurchaseInvokers.h"

namespace game {

bool StoreCampaign::IsBought() const { return Saves::Get().GetBoolean(BuyCampaignInvoker::boughtKey); }

}  // namespace game
