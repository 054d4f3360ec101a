/*
 * Shows an error with an optional button to try again. Show stores the block before the
 * transition, which needs it to decide on the button; Repeat runs it and hiding clears it.
 */
#include "framework/clans/panels/ErrorController.h"

#include <utility>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/clans/ClanCore.h"

namespace framework {

void ErrorController::Describe(engine::Archive& archive) {
    archive.Needs("Message/Text", errorDescription).Needs("Message/Button", repeatButton).Finds("Dismiss", closeButton);
    archive.Action("Hide", &ErrorController::Hide);
}

void ErrorController::OnCreate() { repeatButton->onClick.Connect(this, &ErrorController::Repeat); }

void ErrorController::Show(const std::string& message, foundation::Block<> repeat) {
    errorDescription->text = message;
    repeatBlock = std::move(repeat);
    RunShowTransition();
}

// This also matters when the error is already visible: the base class then skips the animation,
// but the buttons are set up for the new block and become usable again after Repeat has switched
// them off.
void ErrorController::RunShowTransition() {
    repeatButton->Owner()->SetActive(static_cast<bool>(repeatBlock));
    if (closeButton)  // the error may only be closed if the panel below has data from the service
        closeButton->Owner()->SetActive(ClanCore::Get().State.Initialized);
    SetInteractable(true);
    LandingBaseController::RunShowTransition();
}

void ErrorController::RunHideTransition() {
    repeatBlock = {};
    LandingBaseController::RunHideTransition();
}

void ErrorController::Repeat() {
    if (!repeatBlock)
        return;
    // Prevents a second press during the attempt. The next Show switches the buttons on again.
    SetInteractable(false);
    const foundation::Block<> repeat = repeatBlock;  // a copy, because the call clears repeatBlock
    repeat();
}

void ErrorController::SetInteractable(bool on) {
    repeatButton->SetInteractable(on);
    if (closeButton)
        closeButton->SetInteractable(on);
}

}  // namespace framework
