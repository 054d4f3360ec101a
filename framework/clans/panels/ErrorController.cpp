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

void ErrorController::RunShowTransition() {
    repeatButton->Owner()->SetActive(static_cast<bool>(repeatBlock));
    if (closeButton)  // what lies below is true once the service was heard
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
    SetInteractable(false);
    const foundation::Block<> repeat = repeatBlock;  // which hides this
    repeat();
}

void ErrorController::SetInteractable(bool on) {
    repeatButton->SetInteractable(on);
    if (closeButton)
        closeButton->SetInteractable(on);
}

}  // namespace framework
