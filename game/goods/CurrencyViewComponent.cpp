/*
 * Keeps a counter's text equal to the shown amount of its currency while the component is enabled.
 * Each onUpdateView rewrites the text, and a rise since the last update also plays the sound and a
 * punch.
 */
#include "game/goods/CurrencyViewComponent.h"

#include <utility>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "game/common/SoundManager.h"

namespace game {

void CurrencyViewComponent::Describe(engine::Archive& archive) { archive.Needs("Amount", textMoney); }

void CurrencyViewComponent::OnEnable() {
    // Forgets the old amount, so that money gained while the counter was disabled makes no sound
    // on enabling.
    shown.reset();
    CurrentCurrency().onUpdateView.Connect(this, &CurrencyViewComponent::UpdateView);
    UpdateView();
}

void CurrencyViewComponent::OnDisable() { CurrentCurrency().onUpdateView.Disconnect(this); }

void CurrencyViewComponent::UpdateView() {
    textMoney->text = CurrentCurrency().FormatCurrency();
    const foundation::BigInteger now = CurrentCurrency().ShownValue();
    if (const auto before = std::exchange(shown, now); before && now > *before)
        Rise();
}

void CurrencyViewComponent::Rise() const {
    SoundManager::Play(CurrentCurrency().Sound());
    engine::CompleteTweens(textMoney->Owner());
    engine::Punch(textMoney->Owner(), {0.25f, 0.25f}, 0.25f).RealTime();
}

}  // namespace game
