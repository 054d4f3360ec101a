#pragma once

#include <string>

namespace framework {

enum class NotificationType { Positive, Warning, Information };

// A short line that asks for no answer. Its message is final text.
struct Notification {
    NotificationType type = NotificationType::Information;
    std::string message;

    bool operator==(const Notification&) const = default;
};

}  // namespace framework
