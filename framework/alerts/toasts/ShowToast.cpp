#include "framework/alerts/toasts/ShowToast.h"

#include "engine/translations/TextTable.h"
#include "framework/alerts/toasts/NotificationsFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

void ShowToast(NotificationType type, std::string_view textKey, std::initializer_list<engine::TextValue> values) {
    if (auto* notifications = QNGC::Feature<NotificationsFeature>())
        notifications->ShowNotification({type, engine::TextTable::Get().Find(textKey, values)});
}

}  // namespace framework
