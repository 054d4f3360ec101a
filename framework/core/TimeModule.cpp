#include "framework/core/TimeModule.h"

#include "engine/base/Singles.h"
#include "engine/core/Clock.h"

namespace framework {

TimeModule::TimeModule() : start(engine::Clock::Get().SinceBoot()) {}

std::int64_t TimeModule::TotalTime() {
    const TimeModule& clock = engine::Singles::Now().Of<TimeModule>();
    return static_cast<std::int64_t>(engine::Clock::Get().SinceBoot() - clock.start);
}

}  // namespace framework
