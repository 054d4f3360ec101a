/*
 * Counts down to the next draw of cards and sells an early draw for crystals. OnUpdate keeps
 * CardsForSale going and prints its time, while FastUpdateSlots builds the purchase whose grant
 * redraws the cards.
 */
#include "game/ui/meta/store/TimerUpdateSlots.h"

#include <algorithm>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/common/FormatDigits.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/goods/CrystalController.h"
#include "game/goods/Purchase.h"
#include "game/goods/shop/CardsForSale.h"
#include "game/ui/meta/store/Prices.h"
#include "game/ui/meta/store/StoreMenu.h"

namespace game {

void TimerUpdateSlots::Describe(engine::Archive& archive) {
    archive.Needs("Time", timeText).Needs("Redraw", redraw).Needs("Redraw/Amount", priceText);
}

void TimerUpdateSlots::OnStart() {
    priceText->text = FormatDigits::Format(P::Get().config->Data.PriceUpdateUnitSlot);
    redraw->onClick.Connect(this, &TimerUpdateSlots::FastUpdateSlots);
}

void TimerUpdateSlots::OnUpdate() {
    // Comes before TimeLeft is read, so the text already reflects what Update has changed.
    CardsForSale::Get().Update();
    timeText->text = P::Get().FormatTime(std::max<std::int64_t>(0, CardsForSale::Get().TimeLeft()), true);
}

void TimerUpdateSlots::FastUpdateSlots() {
    // The moment of the next draw stays the same while time passes: 60 seconds left at 1000 and 50
    // left at 1010 both give 1060. A new draw moves it, and isOffered then returns false.
    const auto end = [] { return P::Get().GetTimeSeconds() + CardsForSale::Get().TimeLeft(); };
    // The offer ends if the shop draws new cards by itself while the player is asked to confirm.
    const Purchase purchase{.prices = {{&CrystalController::Get(), P::Get().config->Data.PriceUpdateUnitSlot}},
                            .grant = [] { CardsForSale::Get().Redraw(); },
                            .isOffered = [end, shown = end()] { return end() == shown; }};
    // Checked before asking, so a player who is short of crystals goes to the packs without a
    // confirmation.
    if (purchase.prices.front().Missing() > 0)
        return StoreMenu::MoveToGoldTab(*this, CurrencyType::Crystal);
    AskAndBuy(purchase, engine::TextTable::Get().Find("SPEND_CRYSTALS_NEW_OFFERS"));
}

}  // namespace game
