/*
 * Finds an offer in the stored offers and opens the window whose template is set for the offer's
 * type. ShowOffer gets the offer from Running, notes the first showing in the save, and passes the
 * id on to the new OfferScreen. WasShown reads the same save key that ShowOffer writes.
 */
#include "game/ui/meta/store/offers/OffersContainer.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/objects/Scenes.h"
#include "framework/core/QNGC.h"
#include "framework/core/SaveTogether.h"
#include "framework/store/offers/OffersFeature.h"
#include "framework/uikit/Window.h"
#include "game/data/MainGameData.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/goods/shop/RtsOfferReward.h"
#include "game/progress/Saves.h"
#include "game/ui/meta/store/offers/OfferScreen.h"

namespace game {

using framework::Window;

void OffersContainer::OfferScreenParam::Describe(engine::Archive& archive) { archive("type", Type)("offer", Offer); }

void OffersContainer::Describe(engine::Archive& archive) { archive("offersParam", offersParam); }

bool OffersContainer::CanShowOffer() const { return !engine::Scenes::Get().Find<Window>(); }

// Only cards refer to a unit or building by id, so rewards of other kinds pass without a lookup.
static bool IsKnown(const Reward& reward) {
    return reward.kind != Reward::Cards || MainGameData::Get().FindUnitOrBuildingModelById(reward.id);
}

// Each lookup needs the result of the one before, and a miss at any step ends in null. A single
// card without a model is enough to make the whole offer count as not running.
const RtsOffer* OffersContainer::Running(const std::string& id) {
    const framework::OfferStorage& storage = framework::QNGC::Feature<framework::OffersFeature>()->Storage();
    const framework::OfferActivation* activation = storage.FindActivationById(id);
    const framework::OfferItem* item = activation ? storage.FindOfferItemByActivation(*activation) : nullptr;
    const auto* reward = item ? dynamic_cast<const RtsOfferReward*>(item->Reward.get()) : nullptr;
    const bool isSold = reward && std::ranges::all_of(reward->Rewards, IsKnown);
    return isSold ? dynamic_cast<const RtsOffer*>(storage.FindOfferById(id)) : nullptr;
}

static std::string KeyOf(const std::string& id) { return "start_offer_" + id; }

bool OffersContainer::WasShown(const std::string& id) { return Saves::Get().GetBoolean(KeyOf(id)); }

// The first time that an offer is shown, its time starts again: offers start when a battle ends, and many players close
// the game then.
void OffersContainer::ShowOffer(const std::string& id) const {
    const RtsOffer* offer = Running(id);
    if (!offer)
        return;
    // The flag and the restart belong together: once the flag is saved, later showings skip both
    // and the offer's time runs on.
    if (!WasShown(id))
        framework::ByItself([&] {
            Saves::Get().PutBoolean(KeyOf(id), true);
            framework::QNGC::Feature<framework::OffersFeature>()->Storage().Lifetime().RestartTime(*offer);
        });
    const auto screen = std::ranges::find(offersParam, offer->RtsOfferType, &OfferScreenParam::Type);
    // If a type has several entries, the first one is used; if it has none, no window opens.
    if (screen != offersParam.end())
        Window::Open<OfferScreen>(screen->Offer).offerId = id;
}

}  // namespace game
