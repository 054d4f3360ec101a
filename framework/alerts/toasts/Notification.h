#pragma once

#include <string>

namespace framework {

enum class NotificationType { Positive, Warning, Information };

// `message` is the final text, not a key.
struct Notification {
    NotificationType type = NotificationType::Information;
    std::string message;

    bool operator==(const Notification&) const = default;
};

}  // namespace framework
