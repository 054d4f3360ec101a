/*
 * Runs delayed blocks as tasks and measures time spans with the engine's clock.
 */
#include "framework/alerts/local/AsyncExecutor.h"

#include "engine/base/Singles.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"

namespace framework {

AsyncExecutor::Timer::Timer(float time) : end(engine::Clock::Get().Time() + time) {}

bool AsyncExecutor::Timer::Elapsed() const { return engine::Clock::IsOver(end, engine::Clock::Get().Time()); }

AsyncExecutor& AsyncExecutor::Instance() { return engine::Singles::Now().Of<AsyncExecutor>(); }

void AsyncExecutor::ExecuteDelayed(foundation::Block<> block, float delay) {
    // The block and the delay are parameters, not captures: the coroutine keeps its parameters
    // while it waits, but captures would die with the temporary lambda.
    ExecuteAsync([](foundation::Block<> block, float delay) -> engine::Task<> {
        co_await engine::RealSeconds(delay);
        block();
    }(std::move(block), delay));
}

}  // namespace framework
