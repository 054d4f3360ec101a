/*
 * Provides what a task can co_await: a span of time, the next frame, the end of a frame or a
 * condition. Each comes down to a Waiting, which lives in the task's frame while the task sleeps
 * and is entered in a list of sleepers by its address. WaitingFor adds a condition of any type,
 * which the wake loop reaches through a function pointer.
 */
#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <utility>

#include "engine/core/Task.h"

namespace engine {

namespace detail {

class Sleepers;

enum class WakeBy : std::uint8_t { NextFrame, GameTime, RealTime, Question, EndOfFrame };

void Continue(TaskRun* run, std::coroutine_handle<> where);

}  // namespace detail

// Lets a task wait until its time has come. Even Seconds(0) waits for the next frame.
class [[nodiscard]] Waiting {
public:
    explicit Waiting(detail::WakeBy by, float seconds = 0) : by(by), seconds(seconds) {}
    // Sleepers keeps this object's address, so it must stay where it is.
    Waiting(const Waiting&) = delete;
    Waiting& operator=(const Waiting&) = delete;
    // If it is still asleep here, the task's frame is being destroyed, and the entry must not
    // outlive this object.
    ~Waiting() {
        if (asleepIn)
            Forget();
    }

    bool await_ready() const { return false; }
    template <class P>
    void await_suspend(std::coroutine_handle<P> task) {
        FallAsleep(task, task.promise().run);
    }
    void await_resume() {}

protected:
    bool (*answer)(Waiting&) = nullptr;

private:
    friend class detail::Sleepers;

    void FallAsleep(std::coroutine_handle<> task, detail::TaskRun* run);
    void Forget();

    const detail::WakeBy by;
    const float seconds;
    // Index of the entry in `asleepIn`; CloseGaps updates it when entries move.
    std::uint32_t place = 0;
    detail::Sleepers* asleepIn = nullptr;
    std::coroutine_handle<> task;
    detail::TaskRun* run = nullptr;
};

// Waits for game time, which stands still while the game is paused.
class Seconds {
public:
    explicit Seconds(float count = 0) : count(count) {}
    Waiting operator co_await() const { return Waiting(detail::WakeBy::GameTime, count); }
    friend bool operator==(Seconds a, Seconds b) = default;

    float count;
};

class RealSeconds {
public:
    explicit RealSeconds(float count = 0) : count(count) {}
    Waiting operator co_await() const { return Waiting(detail::WakeBy::RealTime, count); }
    friend bool operator==(RealSeconds a, RealSeconds b) = default;

    float count;
};

inline Waiting NextFrame() { return Waiting(detail::WakeBy::NextFrame); }
inline Waiting EndOfFrame() { return Waiting(detail::WakeBy::EndOfFrame); }  // after the next layout

namespace detail {

template <class F>
class WaitingFor : public Waiting {
public:
    explicit WaitingFor(F condition) : Waiting(WakeBy::Question), condition(std::move(condition)) {
        answer = [](Waiting& self) { return static_cast<WaitingFor&>(self).Ask(); };
    }
    // Hides the version in Waiting. A condition that already holds costs no sleep, and one that
    // throws does so directly in the task.
    bool await_ready() { return condition(); }
    void await_resume() {
        if (error)
            std::rethrow_exception(error);
    }

private:
    // Runs inside the wake loop, where an exception would miss the task. It is kept instead, and
    // true wakes the task so that await_resume throws it there.
    bool Ask() {
        try {
            return condition();
        } catch (...) {
            error = std::current_exception();
            return true;
        }
    }

    F condition;
    std::exception_ptr error;
};

}  // namespace detail

// The condition is checked at once, and then once a frame.
template <class F>
detail::WaitingFor<F> Until(F condition) {
    return detail::WaitingFor<F>(std::move(condition));
}

}  // namespace engine
