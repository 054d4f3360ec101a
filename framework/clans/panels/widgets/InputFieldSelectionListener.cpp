/*
 * Polls the input field on its own object and raises OnSelected when an update finds it focused
 * after an unfocused one; losing the focus raises nothing.
 */
#include "framework/clans/panels/widgets/InputFieldSelectionListener.h"

#include <utility>

#include "engine/objects/Object.h"
#include "engine/widgets/InputField.h"

namespace framework {

void InputFieldSelectionListener::OnStart() { isFocused = Owner()->Get<engine::InputField>()->Focused(); }

void InputFieldSelectionListener::OnUpdate() {
    const bool now = Owner()->Get<engine::InputField>()->Focused();
    if (!std::exchange(isFocused, now) && now)
        OnSelected.Raise();
}

}  // namespace framework
