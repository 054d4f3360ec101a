#pragma once

#include <initializer_list>
#include <string_view>

#include "engine/language/TextValue.h"
#include "framework/alerts/toasts/Notification.h"

namespace framework {

// Shows a short message in the player's language. Does nothing in a game without notifications.
void ShowToast(NotificationType type, std::string_view textKey, std::initializer_list<engine::TextValue> values = {});

}  // namespace framework
