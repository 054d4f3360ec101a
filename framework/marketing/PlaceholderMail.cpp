/*
 * Shows a letter that the game wants to send in an alert, whose confirm button puts the text on
 * the clipboard and shows a toast.
 */
#include "framework/marketing/PlaceholderMail.h"

#include <memory>

#include "engine/phone/Links.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Clipboard.h"
#include "foundation/NativeUtils.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/YesNoAlert.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/core/QNGC.h"

namespace framework {

using engine::TextTable;
using foundation::NativeUtils::WithoutLongWords;

static void Copy(const std::string& text) {
    engine::Clipboard::Get().Copy(text);
    ShowToast(NotificationType::Information, "COPIED");
}

void PlaceholderMail::OnStart() {
    engine::Links::Get().onLetter.Connect(this, [](const std::string& text) {
        // Long words are removed only from what the alert shows. The button captures the original
        // text by value, so the player copies it complete. Cancelling needs no action, hence the
        // null handler.
        QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<YesNoAlert>(
            AlertType::Positive, "LETTER_STAND_IN_TITLE",
            TextTable::Get().Find("LETTER_STAND_IN", {WithoutLongWords(text)}), "COPY", "QNGC_CANCEL",
            [text] { Copy(text); }, nullptr));
    });
}

}  // namespace framework
