#include "framework/settings/SettingsSavePanelController.h"

#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/core/QNGC.h"
#include "framework/save/SaveFeature.h"

namespace framework {

void SettingsSavePanelController::Describe(engine::Archive& archive) {
    archive.Needs("Saved", savedPanel).Needs("NotSaved", errorPanel).Needs("NotSaved/Button", settingsButton);
}

void SettingsSavePanelController::OnStart() {
    settingsButton->onClick.Connect(this, [] { QNGC::Feature<SaveFeature>()->RestoreCloudConnection({}, {}); });
    OnUpdate();
}

void SettingsSavePanelController::OnUpdate() {
    const bool isSafe = QNGC::Feature<SaveFeature>()->CloudConnected();
    savedPanel->SetActive(isSafe);
    errorPanel->SetActive(!isSafe);
}

}  // namespace framework
