#include "game/ui/meta/store/offers/OffersContainer.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/objects/Scenes.h"
#include "framework/core/QNGC.h"
#include "framework/store/offers/OffersFeature.h"
#include "framework/uikit/Window.h"
#include "game/ui/meta/store/offers/OfferScreen.h"

namespace game {

using framework::Window;

void OffersContainer::OfferScreenParam::Describe(engine::Archive& archive) { archive("type", Type)("offer", Offer); }

void OffersContainer::Describe(engine::Archive& archive) { archive("offersParam", offersParam); }

bool OffersContainer::CanShowOffer() const { return !engine::Scenes::Get().Find<Window>(); }

void OffersContainer::ShowOffer(const std::string& id) const {
    const framework::OfferStorage& storage = framework::QNGC::Feature<framework::OffersFeature>()->Storage();
    const auto* offer = dynamic_cast<const RtsOffer*>(storage.FindOfferById(id));
    if (!offer || !storage.FindActivationById(id))
        return;
    const auto screen = std::ranges::find(offersParam, offer->RtsOfferType, &OfferScreenParam::Type);
    if (screen != offersParam.end())
        Window::Open<OfferScreen>(screen->Offer).offerId = id;
}

}  // namespace game
