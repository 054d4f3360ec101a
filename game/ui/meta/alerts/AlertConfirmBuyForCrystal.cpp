/*
 * Asks before crystals are spent; the purchase itself is left to whoever listens to onConfirm.
 * Price and WhatFor must be set before OnStart, which reads them once.
 */
#include "game/ui/meta/alerts/AlertConfirmBuyForCrystal.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/uikit/Window.h"
#include "game/common/FormatDigits.h"

namespace game {

void AlertConfirmBuyForCrystal::Describe(engine::Archive& archive) {
    archive.Needs("Buttons/Buy", buy).Needs("Buy/Price/Amount", textPrice).Needs("Panel/Text", text);
}

void AlertConfirmBuyForCrystal::OnStart() {
    framework::Window& window = *framework::Window::Of(*this);
    textPrice->text = FormatDigits::Format(Price);
    if (!WhatFor.empty())
        text->text = WhatFor;
    // Listeners run only after the window has been told to close.
    buy->onClick.Connect(this, [this, &window] {
        window.Close();
        onConfirm.Raise();
    });
}

}  // namespace game
