/*
 * Shows a running offer as a button with its name, icon and time left. Show stores the offer, and
 * Write and OnUpdate read it from then on. A tap passes the offer's id to the OffersContainer
 * above, which opens the window.
 */
#include "game/ui/meta/store/offers/OfferButton.h"

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/goods/shop/RtsOffer.h"
#include "game/ui/meta/store/offers/OfferScreen.h"
#include "game/ui/meta/store/offers/OffersContainer.h"

namespace game {

void OfferButton::Describe(engine::Archive& archive) {
    archive.Needs("Title", textNameOffer).Needs("Timer/Time", timeText).Needs("Timer", timer);
    archive.Needs("Face/Icon", offerImage);
}

void OfferButton::OnStart() {
    engine::Beside<engine::Button>(*this).onClick.Connect(this, &OfferButton::ShowOffer);
    // The text holds a finished translation, so it has to be written again when the language
    // changes.
    engine::TextTable::Get().onChanged.Connect(this, &OfferButton::Write);
}

void OfferButton::Show(const Running& running) {
    offer = running.offer;
    timer->SetActive(offer->DurationOn);
    if (!running.icon.empty())
        offerImage->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(running.icon);
    Write();
}

void OfferButton::Write() {
    // The texts can change before Show has set an offer.
    if (offer)
        textNameOffer->text = engine::TextTable::Get().Find(offer->Name);
}

void OfferButton::ShowOffer() { engine::Above<OffersContainer>(*this).ShowOffer(offer->Id); }

void OfferButton::OnUpdate() {
    if (offer)
        timeText->text = OfferTimeText(offer->Id);
}

}  // namespace game
