/*
 * Builds ready-made alerts and hands them to AlertsFeature; without that feature, the Add
 * functions do nothing. ErrorAlert gets texts that are already translated, while YesNoAlert gets
 * the keys. AskToTryAgain turns the init error alert into a task that ends when the player
 * accepts.
 */
#include "framework/alerts/AlertExtensions.h"

#include <memory>
#include <utility>

#include "engine/core/Completion.h"
#include "engine/translations/TextTable.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/ErrorAlert.h"
#include "framework/alerts/YesNoAlert.h"
#include "framework/core/QNGC.h"

namespace framework::AlertExtensions {

void AddInitErrorAlert(foundation::Block<> onAccept, std::int64_t code) {
    const engine::TextTable& texts = engine::TextTable::Get();
    if (auto* alerts = QNGC::Feature<AlertsFeature>())
        alerts->AddAlert(std::make_shared<ErrorAlert>(texts.Find("QNGC_INIT_ERROR_TITLE"),
                                                      texts.Find("QNGC_INIT_ERROR_DESC"),
                                                      texts.Find("QNGC_INIT_ERROR_BTN"), std::move(onAccept), code));
}

engine::Task<> AskToTryAgain(std::int64_t code) {
    engine::Completion<> accepted;
    // Captured by value, so the handler has its own handle to the completion and doesn't refer to
    // a local variable of this task.
    AddInitErrorAlert([accepted]() mutable { accepted.Complete(); }, code);
    co_await accepted;
}

void AddNotSavedAlert() {
    const engine::TextTable& texts = engine::TextTable::Get();
    // A foreground alert passes by the queue and the blockers, so this one appears even while
    // another alert is open.
    if (auto* alerts = QNGC::Feature<AlertsFeature>())
        alerts->AddForegroundAlert(std::make_shared<ErrorAlert>(
            texts.Find("NOT_SAVED_TITLE"), texts.Find("NOT_SAVED_TEXT"), texts.Find("NOT_SAVED_BUTTON"), [] {}));
}

void AddDamagedSaveAlert() {
    const engine::TextTable& texts = engine::TextTable::Get();
    // This one waits its turn in the queue. Its handler does nothing, because the alert only
    // informs, and its button has the same text as the not-saved alert.
    if (auto* alerts = QNGC::Feature<AlertsFeature>())
        alerts->AddAlert(std::make_shared<ErrorAlert>(texts.Find("SAVE_DAMAGED_TITLE"), texts.Find("SAVE_DAMAGED_TEXT"),
                                                      texts.Find("NOT_SAVED_BUTTON"), [] {}));
}

void AddExitAlert(bool isSaved, foundation::Block<> onAccept, foundation::Block<> onCancel) {
    // isSaved changes only the message: if it is false, the player reads the text of the not-saved
    // alert here, before he decides to leave.
    if (auto* alerts = QNGC::Feature<AlertsFeature>())
        alerts->AddAlert(std::make_shared<YesNoAlert>(
            AlertType::Negative, "QNGC_EXIT_HEADER", isSaved ? "QNGC_EXIT_MESSAGE" : "NOT_SAVED_TEXT",
            "QNGC_EXIT_CONFIRM", "CANCEL", std::move(onAccept), std::move(onCancel)));
}

void AddWrongAccountAlert(foundation::Block<> onAccept, foundation::Block<> onCancel) {
    // Destructive, unlike the exit alert, because accepting gives up the castle on this device.
    if (auto* alerts = QNGC::Feature<AlertsFeature>())
        alerts->AddAlert(
            std::make_shared<YesNoAlert>(AlertType::Destructive, "QNGC_WRONG_ACCOUNT_ALERT_HEADER",
                                         "QNGC_WRONG_ACCOUNT_ALERT_MESSAGE", "QNGC_WRONG_ACCOUNT_ALERT_ACTION",
                                         "QNGC_WRONG_ACCOUNT_ALERT_CLOSE", std::move(onAccept), std::move(onCancel)));
}

}  // namespace framework::AlertExtensions
