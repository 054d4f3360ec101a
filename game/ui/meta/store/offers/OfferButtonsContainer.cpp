/*
 * Keeps the row of offer buttons up to date and opens the windows of new offers. CheckOffers
 * rebuilds the row at the start and after each change, while the coroutine Introduce looks for
 * offers that the player hasn't seen. Both go through the stored activations and skip those that
 * OffersContainer doesn't count as running.
 */
#include "game/ui/meta/store/offers/OfferButtonsContainer.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "engine/touch/Input.h"
#include "framework/core/QNGC.h"
#include "framework/store/offers/OffersFeature.h"
#include "framework/uikit/Rows.h"
#include "game/ui/meta/store/offers/OfferButton.h"
#include "game/ui/meta/store/offers/OffersContainer.h"

namespace game {

void OfferButtonsContainer::OfferButtonParam::Describe(engine::Archive& archive) {
    archive("type", Type)("icon", Icon);
}

void OfferButtonsContainer::Describe(engine::Archive& archive) { archive("offerButtonParams", offerButtonParams); }

void OfferButtonsContainer::OnStart() {
    // Without the feature there are no offers to show, and the return keeps CheckOffers and
    // Introduce, which don't test for null, from starting.
    auto* offers = framework::QNGC::Feature<framework::OffersFeature>();
    if (!offers)
        return;
    // The handler ignores which offer has changed, because CheckOffers reads the whole storage
    // again.
    for (auto* news :
         {&offers->OfferActivated(), &offers->OfferPurchased(), &offers->OfferExpired(), &offers->OfferStopped()})
        news->Connect(this, [this](const framework::OfferActivation&, const framework::Offer*) { CheckOffers(); });
    CheckOffers();
    Start(Introduce());
}

void OfferButtonsContainer::CheckOffers() {
    const framework::OfferStorage& storage = framework::QNGC::Feature<framework::OffersFeature>()->Storage();
    std::vector<OfferButton::Running> running;
    for (const framework::OfferActivation& activation : storage.Activations())
        if (const RtsOffer* offer = OffersContainer::Running(activation.Id)) {
            // The first entry for the offer's type wins. A type without an entry gives an empty
            // icon.
            const auto look = std::ranges::find(offerButtonParams, offer->RtsOfferType, &OfferButtonParam::Type);
            running.push_back({offer, look == offerButtonParams.end() ? std::string() : look->Icon});
        }
    Owner()->Get<framework::Rows>()->Show<OfferButton>(std::move(running));
}

// Waits until the player hasn't tapped for a second. Otherwise the next tap of a quick player would hit the offer that
// has just appeared.
static engine::Task<> FingersToRest() {
    // A press after 0.9 seconds sets the count back to 0, so a full second has to pass again. As
    // the count starts at 0, at least one frame passes on each call.
    for (float rest = 0; rest < 1; rest = engine::Input::Get().AnyPressed() ? 0 : rest + engine::Clock::Get().Delta())
        co_await engine::NextFrame();
}

// Opens the windows of new offers one at a time, and never over a window that the player has opened.
engine::Task<> OfferButtonsContainer::Introduce() {
    const auto& offersContainer = engine::Beside<OffersContainer>(*this);
    while (true) {
        co_await FingersToRest();
        // Asked only after the wait, during which the player may have opened a window.
        if (!offersContainer.CanShowOffer())
            continue;
        for (const auto& activation : framework::QNGC::Feature<framework::OffersFeature>()->Storage().Activations()) {
            if (OffersContainer::WasShown(activation.Id) || !OffersContainer::Running(activation.Id))
                continue;
            offersContainer.ShowOffer(activation.Id);
            // The next offer has to wait for another quiet second and a free screen. WasShown has
            // to be true for this one by then, or it would open again.
            break;
        }
    }
}

}  // namespace game
