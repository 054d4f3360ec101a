#pragma once

namespace framework {

enum class DateType { AllTime, Weekly, Daily };

// The names that the services use.
constexpr const char* GetTimeKey(DateType type) {
    return type == DateType::AllTime ? "all_time" : type == DateType::Weekly ? "weekly" : "daily";
}

}  // namespace framework
