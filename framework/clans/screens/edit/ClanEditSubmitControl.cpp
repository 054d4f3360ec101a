/*
 * Shows the submit button of the clan form with its caption, its price and the player's balance.
 * Prepare sets the texts once the price is known; afterwards SetButtonActive swaps the active and
 * the inactive look, and ButtonActive reads the result back.
 */
#include "framework/clans/screens/edit/ClanEditSubmitControl.h"

#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/clans/ClanCore.h"
#include "framework/core/IGameAdapter.h"

namespace framework {

void ClanEditSubmitControl::Describe(engine::Archive& archive) {
    archive.Needs("Submit", submitButton).Needs("Disabled", disabledButton);
    archive.Needs("Balance", balanceContainer).Needs("Balance/Amount", balance);
    archive("captions", captions)("neededAmounts", neededAmountTexts);
}

void ClanEditSubmitControl::Prepare(const std::string& caption, double price) {
    const IGameAdapter& game = ClanCore::Get().Game();
    balance->text = game.CurrencyAmount();
    balanceContainer->SetActive(price > 0);
    for (const engine::Ref<engine::Text>& amount : neededAmountTexts) {
        amount->text = game.AmountToPrettyString(price);
        // The parent is switched, not just the text, so whatever surrounds the amount disappears
        // with it.
        amount->Owner()->Parent()->SetActive(price > 0);
    }
    for (const engine::Ref<engine::Text>& words : captions) {
        words->text = engine::TextTable::Get().Find(caption);
        if (price <= 0)  // without a price, the caption is centred
            engine::UiRect::Of(*words->Owner())->position.y = 4;
    }
}

// There is no separate flag: the visibility of the button's object is the state, and the form's
// Submit relies on it.
bool ClanEditSubmitControl::ButtonActive() const { return submitButton->Owner()->IsActiveSelf(); }

void ClanEditSubmitControl::SetButtonActive(bool active) {
    submitButton->Owner()->SetActive(active);
    disabledButton->SetActive(!active);
}

}  // namespace framework
