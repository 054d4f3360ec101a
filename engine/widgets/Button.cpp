/*
 * Sets how a button looks while pressed and raises onClick; clicks and the action Press take the
 * same path, which checks that the button can be used.
 */
#include "engine/widgets/Button.h"

#include "engine/base/Archive.h"
#include "engine/objects/Object.h"

namespace engine {

Button::Button() {
    pressedMove = {0, -4};
    pressedScale = 0.97f;
    greyWhenDisabled = true;
}

void Button::Describe(Archive& archive) {
    Selectable::Describe(archive);
    archive("onClick", onClick);
    archive.Action("Press", &Button::Press);
}

void Button::Press() {
    if (Owner()->IsActive() && CanBeUsed())
        onClick.Raise();
}

}  // namespace engine
