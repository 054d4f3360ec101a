/*
 * Keeps the row of offer buttons equal to the storage's activations and runs a task that
 * introduces offers not shown before. Both parts read the storage afresh, so no list of offers is
 * kept here. Whether an offer was introduced is remembered in Saves.
 */
#include "game/ui/meta/store/OfferButtonsContainer.h"

#include <string>
#include <vector>

#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "framework/core/QNGC.h"
#include "framework/store/offers/OffersFeature.h"
#include "framework/uikit/Rows.h"
#include "framework/uikit/Window.h"
#include "game/flow/Saves.h"
#include "game/ui/meta/store/OfferButton.h"
#include "game/ui/meta/store/OfferScreen.h"

namespace game {

void OfferButtonsContainer::OnStart() {
    auto* offers = framework::QNGC::Feature<framework::OffersFeature>();
    if (!offers)
        return;
    // The handler ignores which offer changed and rebuilds the whole list, so one handler serves
    // the four events.
    for (auto* news :
         {&offers->OfferActivated(), &offers->OfferPurchased(), &offers->OfferExpired(), &offers->OfferStopped()})
        news->Connect(this, [this](const framework::OfferActivation&, const framework::Offer*) { CheckOffers(); });
    // Offers that were activated before this object started send no event here, so the first list
    // is built by hand.
    CheckOffers();
    Start(Introduce());
}

void OfferButtonsContainer::CheckOffers() {
    std::vector<std::string> running;
    for (const auto& activation : framework::QNGC::Feature<framework::OffersFeature>()->Storage().Activations())
        running.push_back(activation.Id);
    Owner()->Get<framework::Rows>()->Show<OfferButton>(running);
}

// One at a time, and never over a window that the player has opened himself.
engine::Task<> OfferButtonsContainer::Introduce() {
    while (true) {
        // The wait stands before the checks, so the continue below also costs a second and the
        // loop never spins.
        co_await engine::Seconds(1);
        if (engine::Scenes::Get().Find<framework::Window>())
            continue;
        for (const auto& activation : framework::QNGC::Feature<framework::OffersFeature>()->Storage().Activations()) {
            const std::string key = "start_offer_" + activation.Id;
            if (Saves::Get().GetBoolean(key))
                continue;
            // The mark is set before the window opens, so the next pass skips this offer. With
            // activations A and B, where start_offer_A is set, this pass marks and opens B.
            Saves::Get().PutBoolean(key, true);
            OfferScreen::ShowOffer(activation.Id);
            // Leaves the other new offers to later passes, which first check for an open window.
            break;
        }
    }
}

}  // namespace game
