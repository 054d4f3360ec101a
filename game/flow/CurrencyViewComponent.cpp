#include "game/flow/CurrencyViewComponent.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"

namespace game {

void CurrencyViewComponent::Describe(engine::Archive& archive) { archive.Needs("Amount", textMoney); }

void CurrencyViewComponent::OnEnable() {
    CurrentCurrency().onUpdateView.Connect(this, &CurrencyViewComponent::UpdateView);
    UpdateView();
}

void CurrencyViewComponent::OnDisable() { CurrentCurrency().onUpdateView.Disconnect(this); }

void CurrencyViewComponent::UpdateView() { textMoney->text = CurrentCurrency().FormatCurrency(); }

}  // namespace game
