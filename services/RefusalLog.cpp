#include "services/RefusalLog.h"

#include "engine/data/Log.h"

namespace services {

void RefusalLog::Warn(const std::string& line) {
    constexpr std::size_t most = 50;
    const std::lock_guard guard(lock);
    if (const auto now = std::chrono::steady_clock::now(); now - begun > std::chrono::hours(1)) {
        begun = now;
        told.clear();
    }
    if (told.size() < most && told.insert(line).second)
        engine::Log(engine::LogLevel::Warning,
                    line + (told.size() == most ? ". No more refusals are logged in this hour." : ""));
}

}  // namespace services
