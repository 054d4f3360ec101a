#pragma once

#include <initializer_list>
#include <string_view>

#include "engine/language/TextValue.h"
#include "framework/alerts/toasts/Notification.h"

namespace framework {

void ShowToast(NotificationType type, std::string_view textKey, std::initializer_list<engine::TextValue> values = {});

}  // namespace framework
