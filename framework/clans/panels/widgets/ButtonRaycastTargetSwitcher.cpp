/*
 * Copies the button's Interactable state to the picture's takesTouches on each update, so no event
 * is needed.
 */
#include "framework/clans/panels/widgets/ButtonRaycastTargetSwitcher.h"

#include "engine/canvas/Graphic.h"
#include "engine/objects/Object.h"
#include "engine/widgets/Button.h"

namespace framework {

void ButtonRaycastTargetSwitcher::OnUpdate() {
    Owner()->Get<engine::Graphic>()->takesTouches = Owner()->Get<engine::Button>()->Interactable();
}

}  // namespace framework
