/*
 * Chooses one of four looks for an input field from its text, its focus and an error flag, and
 * applies it when the choice changes. UpdateVisualState does all of this; starting, updating and
 * SetOnError just call it.
 */
#include "framework/views/StateExtendedInputField.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"

namespace framework {

void StateExtendedInputField::Look::Describe(engine::Archive& archive) {
    archive("background", background)("fieldColor", fieldColor)("hintColor", hintColor);
}

void StateExtendedInputField::Describe(engine::Archive& archive) {
    InputField::Describe(archive);
    archive("empty", empty)("filled", filled)("error", error)("active", active);
}

void StateExtendedInputField::OnStart() { UpdateVisualState(); }

void StateExtendedInputField::SetOnError(bool on) {
    isOnError = on;
    UpdateVisualState();
}

void StateExtendedInputField::UpdateVisualState() {
    // Later checks override earlier ones: a filled field that has focus is Active, and with the
    // error flag it is Error.
    FieldState now = Value().empty() ? FieldState::Empty : FieldState::Filled;
    if (Focused())
        now = FieldState::Active;
    if (isOnError)
        now = FieldState::Error;
    // Stores the new state and compares the old one in one step, so an unchanged state costs no
    // repainting.
    if (std::exchange(currentState, now) == now)
        return;
    const Look& look = now == FieldState::Error    ? error
                       : now == FieldState::Active ? active
                       : now == FieldState::Filled ? filled
                                                   : empty;
    // If the target is another kind of graphic, only the hint colour changes.
    if (auto* image = dynamic_cast<engine::Image*>(target.Get())) {
        image->color = look.fieldColor;
        if (look.background)
            image->sprite = look.background;
    }
    if (placeholder)
        placeholder->color = look.hintColor;
}

}  // namespace framework
