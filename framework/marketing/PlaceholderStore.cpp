/*
 * Answers each request for a store page with a toast that names the page, instead of opening it.
 */
#include "framework/marketing/PlaceholderStore.h"

#include "engine/phone/Links.h"
#include "framework/alerts/toasts/ShowToast.h"

namespace framework {

void PlaceholderStore::OnStart() {
    engine::Links::Get().onStorePage.Connect(
        this, [](const std::string& page) { ShowToast(NotificationType::Information, "STORE_STAND_IN", {page}); });
}

}  // namespace framework
