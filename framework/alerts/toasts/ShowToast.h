#pragma once

#include <initializer_list>
#include <string_view>

#include "engine/language/TextValue.h"
#include "framework/alerts/toasts/Notification.h"

namespace framework {

// A short line in the player's language. Nobody is told where there are no notifications.
void ShowToast(NotificationType type, std::string_view textKey, std::initializer_list<engine::TextValue> values = {});

}  // namespace framework
