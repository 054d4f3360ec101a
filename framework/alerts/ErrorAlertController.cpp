#include "framework/alerts/ErrorAlertController.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"

namespace framework {

void ErrorAlertController::Describe(engine::Archive& archive) {
    AlertController::Describe(archive);
    archive("headerText", headerText)("descriptionText", descriptionText);
    archive("acceptButtonText", acceptButtonText)("acceptButton", acceptButton);
}

void ErrorAlertController::OnStart() {
    headerText->text = Shown().Title;
    descriptionText->text = Shown().Desc;
    acceptButtonText->text = Shown().Button;
    acceptButton->Owner()->SetActive(static_cast<bool>(Shown().AcceptHandler));
    acceptButton->onClick.Connect(this, &ErrorAlertController::OnAcceptButtonClick);
    AlertController::OnStart();
}

void ErrorAlertController::OnAcceptButtonClick() {
    acceptButton->SetInteractable(false);
    const foundation::Block<> accept = Shown().AcceptHandler;
    Hide();
    accept();
}

}  // namespace framework
