#include "framework/alerts/ClanPushAlertController.h"

#include "engine/base/Archive.h"
#include "engine/core/Waits.h"
#include "engine/objects/Pick.h"
#include "engine/phone/Notifications.h"
#include "engine/run/AppState.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"

namespace framework {

void ClanPushAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Push", pushButton).Needs("Toggle", pushToggle);
}

void ClanPushAlertController::OnStart() {
    // The toggle only shows whether the phone allows notifications. To allow them, the player taps anywhere in the row,
    // which opens the phone's own dialog or settings.
    pushToggle->SetInteractable(false);
    ShowState();
    pushButton->onClick.Connect(this, &ClanPushAlertController::AskPhone);
    engine::AppState::Get().onPause.Connect(this, [this](bool paused) {
        if (!paused)
            Start(LookAgain());
    });
}

void ClanPushAlertController::AskPhone() {
    pushButton->SetInteractable(false);
    pushToggle->SetOn(true);
    engine::Notifications::Get().AskPermission(true, [](bool) {});
}

engine::Task<> ClanPushAlertController::LookAgain() {
    co_await engine::RealSeconds(0.5f);
    ShowState();
}

void ClanPushAlertController::ShowState() {
    const bool allowed = engine::Notifications::Get().Allowed();
    pushToggle->SetOn(allowed);
    pushButton->SetInteractable(!allowed);
}

}  // namespace framework
