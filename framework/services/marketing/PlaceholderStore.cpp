/*
 * Listens for store page requests from the engine's links and shows an information toast for each,
 * its text found under STORE_STAND_IN with the page as its parameter.
 */
#include "framework/services/marketing/PlaceholderStore.h"

#include "engine/phone/Links.h"
#include "engine/translations/TextTable.h"
#include "framework/alerts/toasts/NotificationsFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

void PlaceholderStore::OnStart() {
    engine::Links::Get().onStorePage.Connect(this, [](const std::string& page) {
        QNGC::Feature<NotificationsFeature>()->ShowNotification(
            {NotificationType::Information, engine::TextTable::Get().Find("STORE_STAND_IN", {page})});
    });
}

}  // namespace framework
