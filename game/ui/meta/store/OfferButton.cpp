/*
 * Fills an offer's button from the offer storage and keeps its countdown current. Show stores the
 * id first, and the click, the language change and OnUpdate all read that stored id later, so one
 * button can be given another offer without connecting again.
 */
#include "game/ui/meta/store/OfferButton.h"

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/core/QNGC.h"
#include "framework/store/offers/OffersFeature.h"
#include "game/common/P.h"
#include "game/flow/shop/RtsOffer.h"
#include "game/ui/meta/store/OfferScreen.h"

namespace game {

void OfferButton::Describe(engine::Archive& archive) {
    archive.Needs("Title", textNameOffer).Needs("Timer/Time", timeText).Needs("Timer", timer);
    archive.Needs("Face/Icon", offerImage);
}

void OfferButton::OnStart() {
    engine::Beside<engine::Button>(*this).onClick.Connect(this, [this] { OfferScreen::ShowOffer(offerId); });
    // The name is looked up once in Show, so a change of language has to run Show again. It passes
    // offerId to itself, which is harmless because assigning a string to itself keeps it.
    engine::TextTable::Get().onChanged.Connect(this, [this] { Show(offerId); });
}

void OfferButton::Show(const std::string& id) {
    offerId = id;
    const framework::OfferStorage& storage = framework::QNGC::Feature<framework::OffersFeature>()->Storage();
    const auto* offer = dynamic_cast<const RtsOffer*>(storage.FindOfferById(id));
    // An id that is unknown or belongs to another kind of offer leaves the old name, timer and
    // picture in place, although offerId has already changed.
    if (!offer)
        return;
    textNameOffer->text = engine::TextTable::Get().Find(offer->Name);
    timer->SetActive(offer->DurationOn);
    const char* icon = offer->RtsOfferType == RtsOffer::Type::Chest      ? "sprites/icons/chest"
                       : offer->RtsOfferType == RtsOffer::Type::TwoUnits ? "sprites/icons/people"
                                                                         : "sprites/icons/cards";
    offerImage->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(icon);
}

void OfferButton::OnUpdate() { timeText->text = P::Get().FormatTime(OfferTimeLeft(offerId), true); }

}  // namespace game
