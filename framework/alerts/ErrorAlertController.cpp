/*
 * Shows an ErrorAlert and runs its handler once the player accepts it.
 */
#include "framework/alerts/ErrorAlertController.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"

namespace framework {

void ErrorAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Ribbon", headerText).Needs("Text", descriptionText);
    archive.Needs("Yes", acceptButtonText).Needs("Yes", acceptButton);
}

void ErrorAlertController::OnStart() {
    headerText->text = Shown().Title;
    descriptionText->text = Shown().Desc;
    acceptButtonText->text = Shown().Button;
    // An empty handler hides the button, so no click reaches OnAcceptButtonClick with nothing to
    // run.
    acceptButton->Owner()->SetActive(static_cast<bool>(Shown().AcceptHandler));
    acceptButton->onClick.Connect(this, &ErrorAlertController::OnAcceptButtonClick);
}

void ErrorAlertController::OnAcceptButtonClick() {
    // This copy keeps the handler usable even if Hide lets go of the alert that owns it.
    const foundation::Block<> accept = Shown().AcceptHandler;
    Hide();
    accept();
}

}  // namespace framework
