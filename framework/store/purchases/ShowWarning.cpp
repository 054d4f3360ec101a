#include "framework/store/purchases/ShowWarning.h"

#include "engine/translations/TextTable.h"
#include "framework/alerts/toasts/NotificationsFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

void ShowWarning(const char* textKey) {
    if (auto* notifications = QNGC::Feature<NotificationsFeature>())
        notifications->ShowNotification({NotificationType::Warning, engine::TextTable::Get().Find(textKey)});
}

}  // namespace framework
