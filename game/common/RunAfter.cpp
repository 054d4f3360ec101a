/*
 * Wraps a callback in a small coroutine that waits first, and starts it on a component, which ties
 * the wait to that component.
 */
#include "game/common/RunAfter.h"

#include <utility>

namespace game {
namespace {

// The function is taken by value, so the coroutine owns it; a reference could dangle once the
// caller has returned.
engine::Task<> CallInNextFrame(std::function<void()> call) {
    co_await engine::NextFrame();
    if (call)
        call();
}

// A template, because game time and real time are awaited through different engine calls.
template <class Time>
engine::Task<> CallAfter(Time time, std::function<void()> call) {
    co_await time;
    if (call)
        call();
}

engine::TaskHandle StartOn(const engine::Ref<engine::Component>& mono, engine::Task<> task) {
    // Without a component nothing is started, and the caller gets an empty handle.
    return mono ? mono->Start(std::move(task)) : engine::TaskHandle();
}

}  // namespace

engine::TaskHandle RunNextFrame(const engine::Ref<engine::Component>& mono, std::function<void()> runAction) {
    return StartOn(mono, CallInNextFrame(std::move(runAction)));
}

engine::TaskHandle RunAfter(const engine::Ref<engine::Component>& mono, float time, std::function<void()> runAction) {
    return StartOn(mono, CallAfter(engine::Seconds(time), std::move(runAction)));
}

engine::TaskHandle RunAfterUnscaled(const engine::Ref<engine::Component>& mono, float time,
                                    std::function<void()> runAction) {
    return StartOn(mono, CallAfter(engine::RealSeconds(time), std::move(runAction)));
}

}  // namespace game
