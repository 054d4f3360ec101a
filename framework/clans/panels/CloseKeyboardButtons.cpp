/*
 * Offers a button that closes the keyboard in two ways. The fixed one watches
 * engine::ScreenKeyboard in OnUpdate and acts only on a change, while the floating one is told the
 * lift by its panel.
 */
#include "framework/clans/panels/CloseKeyboardButtons.h"

#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/ScreenKeyboard.h"

namespace framework {

void FixedCloseKeyboardButton::Describe(engine::Archive& archive) {
    archive.Needs("CloseKeyboard", closeKeyboardButton).Needs("Close", closeButton);
}

void FixedCloseKeyboardButton::OnUpdate() {
    const engine::ScreenKeyboard& keyboard = engine::ScreenKeyboard::Get();
    if (!keyboard.supported || keyboard.visible == keyboardOpened)
        return;
    keyboardOpened = keyboard.visible;
    closeKeyboardButton->SetActive(keyboardOpened);
    closeButton->SetActive(!keyboardOpened);
}

void FloatingCloseKeyboardButton::Describe(engine::Archive& archive) {
    archive.Needs("Container", container)("appearTime", appearTime);
}

void FloatingCloseKeyboardButton::UpdatePosition(float verticalOffset) {
    // A timer left from an earlier call could show the button after the keyboard has closed.
    appearing.Stop();
    if (verticalOffset <= 0)
        return Owner()->SetActive(false);
    // A lift of 300 puts the container at -300, which cancels the movement of the content around
    // it.
    container->position.y = -verticalOffset;
    appearing = engine::Later(this, appearTime, [this] { Owner()->SetActive(true); }).RealTime();
}

}  // namespace framework
