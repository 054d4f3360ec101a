#pragma once

namespace framework {

enum class DateType { AllTime, Weekly, Daily };

constexpr const char* GetTimeKey(DateType type) {
    return type == DateType::AllTime ? "all_time" : type == DateType::Weekly ? "weekly" : "daily";
}

}  // namespace framework
