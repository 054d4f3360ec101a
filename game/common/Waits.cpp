#include "game/common/Waits.h"

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"

namespace game {

engine::Task<bool> WaitUntilOrTimeLeft(std::function<bool()> predicate, float time) {
    const engine::Clock& clock = engine::Clock::Get();
    const double end = clock.Time() + time;
    while (!engine::Clock::IsOver(end, clock.Time())) {
        if (predicate())
            co_return false;
        co_await engine::NextFrame();
    }
    co_return true;
}

engine::Task<bool> WaitWhileOrTimeLeft(std::function<bool()> predicate, float time) {
    const engine::Clock& clock = engine::Clock::Get();
    double passed = 0;
    while (!engine::Clock::IsOver(time, passed)) {
        if (!predicate())
            co_return false;
        co_await engine::NextFrame();
        passed += clock.Delta() / clock.speed;
    }
    co_return true;
}

}  // namespace game
