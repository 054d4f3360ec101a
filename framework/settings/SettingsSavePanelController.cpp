/*
 * Shows one of two panels, depending on whether SaveFeature reports the progress as safe in the
 * cloud. The buttons only start a request or a question. Their callbacks don't touch the panels,
 * because OnUpdate asks for the state again and switches them.
 */
#include "framework/settings/SettingsSavePanelController.h"

#include <memory>
#include <string>
#include <utility>

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/phone/GamesService.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/YesNoAlert.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/core/QNGC.h"
#include "framework/save/SaveFeature.h"

namespace framework {

void SettingsSavePanelController::Describe(engine::Archive& archive) {
    archive.Needs("Saved", savedPanel).Needs("NotSaved", errorPanel).Needs("NotSaved/Button", settingsButton);
    archive.Needs("Saved/Button", deleteButton).Needs("Saved/Text", placeText);
}

void SettingsSavePanelController::OnStart() {
    settingsButton->onClick.Connect(this, &SettingsSavePanelController::Connect);
    deleteButton->onClick.Connect(this, [this] { AskToDelete(); });
    OnUpdate();
}

void SettingsSavePanelController::Connect() {
    // Further taps are ignored until one of the two callbacks clears the flag.
    if (std::exchange(isConnecting, true))
        return;
    // The answer may come after the settings were closed. The reference is then empty and the flag
    // is left alone, but a failure still shows its toast.
    const engine::Ref self(this);
    const auto end = [self] { self && (self->isConnecting = false); };
    QNGC::Feature<SaveFeature>()->RestoreCloudConnection(end, [end](std::int64_t, const std::string&) {
        end();
        ShowToast(NotificationType::Warning, "CLOUD_SILENT");
    });
}

void SettingsSavePanelController::AskToDelete() const {
    // Runs only if the player confirms. It captures nothing, so the alert doesn't depend on this
    // panel.
    const auto remove = [] {
        QNGC::Feature<SaveFeature>()->DeleteCloudSave([] { ShowToast(NotificationType::Positive, "CLOUD_DELETED"); });
    };
    QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<YesNoAlert>(
        AlertType::Destructive, "CLOUD_DELETE_TITLE", "CLOUD_DELETE_TEXT", "CLOUD_DELETE", "CANCEL", remove, nullptr));
}

void SettingsSavePanelController::OnUpdate() {
    const bool isSafe = QNGC::Feature<SaveFeature>()->IsSafeInCloud();
    savedPanel->SetActive(isSafe);
    errorPanel->SetActive(!isSafe);
    // When IsElsewhere() is true, the text keeps what it already shows.
    if (!engine::GamesService::Get().IsElsewhere())
        placeText->text = engine::TextTable::Get().Find("ONLY_ON_THIS_DEVICE");
}

}  // namespace framework
