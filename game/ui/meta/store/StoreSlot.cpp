/*
 * Shows an offer of cards, sells it, and then lets the player create the unit in the same place.
 * Show stores the slot and fills the parts that stay the same, while UpdatePrice works out
 * everything that a purchase can change, and so runs again after buying and after creating. Show
 * has to come before any tap, because the handlers dereference the slot's pointers.
 */
#include "game/ui/meta/store/StoreSlot.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/common/FormatDigits.h"
#include "game/common/IconLoader.h"
#include "game/data/StoreRecords.h"
#include "game/data/chests/PoolCardData.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/ui/kit/PriceButton.h"
#include "game/ui/meta/alerts/TopUiAlerts.h"
#include "game/ui/meta/chests/ChestOpening.h"
#include "game/ui/meta/houses/cards/CardState.h"
#include "game/ui/meta/store/Prices.h"
#include "game/ui/meta/store/StoreMenu.h"

namespace game {

void StoreSlot::Describe(engine::Archive& archive) {
    archive.Needs("Icon", icon).Needs("Title", nameText).Needs("Amount", countCardText);
    archive.Needs("Info", infoButton).Needs("Buy", price).Needs("Bought", boughtMark).Needs("Create", create);
    archive.Needs("Note", note);
}

void StoreSlot::OnStart() {
    engine::Beside<engine::Button>(*price).onClick.Connect(this, &StoreSlot::BuySlot);
    LeadToPacks(*create);
    create->onBought.Connect(this, [this] {
        UpdatePrice();
        ChestOpening::ShowCard(*slot.card, 0);
    });
    infoButton->onClick.Connect(this, [this] { TopUiAlerts::Get()->ShowAlertUnitInfo(*slot.card); });
}

// Any rarity other than Legendary and Epic gets the common tile.
static const char* BackgroundFor(RareTypeUnits rare) {
    return rare == RareTypeUnits::Legendary ? "sprites/kit/tile_legendary"
           : rare == RareTypeUnits::Epic    ? "sprites/kit/tile_epic"
                                            : "sprites/kit/tile_common";
}

void StoreSlot::Show(const CardsForSale::Slot& next) {
    slot = next;
    Owner()->Get<engine::Image>()->sprite =
        engine::Assets::Get().LoadNow<engine::Sprite>(BackgroundFor(static_cast<RareTypeUnits>(slot.sale->Rare)));
    icon->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(slot.card->cardIcon);
    nameText->text = slot.card->GetNameFromLocale();
    countCardText->text = "x" + std::to_string(slot.sale->CountCards);
    UpdatePrice();
}

void StoreSlot::UpdatePrice() {
    price->offer.prices = slot.Deal().prices;  // without `grant`, so that the button leaves the purchase to BuySlot
    price->Owner()->SetActive(!slot.IsBuy());
    const CardState state(*slot.card);
    // An open unit gets an empty Purchase, so no creation offer from an earlier state stays in the
    // button.
    create->offer = state.IsOpen() ? Purchase() : state.NextStep();
    // Exactly one of the buy button, the create button and the bought mark is visible. Before the
    // purchase it is the buy button. Afterwards it is the create button if the unit isn't open and
    // NextStep gives no refusal, and otherwise the mark.
    const bool canCreate = slot.IsBuy() && !state.IsOpen() && create->offer.refusal.empty();
    create->Owner()->SetActive(canCreate);
    boughtMark->SetActive(slot.IsBuy() && !canCreate);
    const auto& texts = engine::TextTable::Get();
    // For a unit that isn't open, front() is read only when canCreate is false, and it relies on
    // NextStep having filled in a price.
    if (state.IsOpen())
        note->text = state.Needed() == 0 ? texts.Find("MAX_UPGRADE") : "";
    else  // shows the price of creating the unit, unless a button shows it already
        note->text =
            canCreate ? "" : texts.Find("UNLOCKING_COSTS", {FormatDigits::Format(create->offer.prices.front().amount)});
}

void StoreSlot::BuySlot() {
    // Asks the slot for the deal again, since the offer in the button holds only the prices.
    const Purchase purchase = slot.Deal();
    if (purchase.prices.front().Missing() > 0)
        return StoreMenu::MoveToGoldTab(*this, static_cast<CurrencyType>(slot.sale->Currency));
    // The slot is copied, so the player sees the cards he bought even if this view shows another
    // offer by then. If the view is gone, the cards are still shown and only the refresh is
    // skipped.
    AskAndBuy(purchase, nameText->text + " " + countCardText->text, [self = engine::Ref(this), bought = slot] {
        ChestOpening::ShowCard(*bought.card, static_cast<int>(bought.sale->CountCards));
        if (self)
            self->UpdatePrice();
    });
}

}  // namespace game
