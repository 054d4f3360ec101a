/*
 * Connects two name fields and two buttons to SaveExchangeFeature and reports results as
 * notifications. The name is read at the moment of the tap. If the feature doesn't exist, a tap
 * does nothing.
 */
#include "framework/settings/SaveExchangeDebugModePanel.h"

#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "framework/alerts/toasts/Notification.h"
#include "framework/alerts/toasts/NotificationsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/save/exchange/SaveExchangeFeature.h"

namespace framework {

namespace {

// Without NotificationsFeature the message is dropped, so callers needn't check for it.
void Tell(NotificationType type, std::string text) {
    if (auto* notifications = QNGC::Feature<NotificationsFeature>())
        notifications->ShowNotification({type, std::move(text)});
}

}  // namespace

void SaveExchangeDebugModePanel::Describe(engine::Archive& archive) {
    archive.Needs("ExportName", exportSaveNameField).Needs("Export", exportButton);
    archive.Needs("ImportName", importSaveNameField).Needs("Import", importButton);
}

void SaveExchangeDebugModePanel::OnCreate() {
    exportButton->onClick.Connect(this, &SaveExchangeDebugModePanel::Export);
    importButton->onClick.Connect(this, &SaveExchangeDebugModePanel::Import);
}

// Neither callback refers to the panel, so a result can still be reported after the panel is gone.
void SaveExchangeDebugModePanel::Export() {
    if (auto* exchange = QNGC::Feature<SaveExchangeFeature>())
        exchange->ExportCurrentSave(
            exportSaveNameField->Value(), [] { Tell(NotificationType::Positive, "Exported successfully"); },
            &SaveExchangeDebugModePanel::Fail);
}

// Only a failure is reported here, because a successful import ends with the game quitting.
void SaveExchangeDebugModePanel::Import() {
    if (auto* exchange = QNGC::Feature<SaveExchangeFeature>())
        exchange->ImportSave(importSaveNameField->Value(), &SaveExchangeDebugModePanel::Fail);
}

// Static, so that it can serve as the callback of both operations without a panel.
void SaveExchangeDebugModePanel::Fail(std::int64_t code, const std::string& message) {
    Tell(NotificationType::Warning, "Operation failed with code " + std::to_string(code) + ": " + message);
}

}  // namespace framework
