/*
 * Lets tasks and plain calls wait for a shared answer. Complete() stores the value and then has
 * Finish() continue the waiting ones; co_await and Then() join the list only while the answer is
 * missing. The state is shared by all copies and by each Awaiting, so it outlives the Completion
 * that a task waited on.
 */
#pragma once

#include <coroutine>
#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

#include "engine/core/Waits.h"

namespace engine {

namespace detail {

class CompletionState {
public:
    class Waiter {
    public:
        std::coroutine_handle<> task;
        TaskRun* run = nullptr;
    };

    void Finish();
    void Add(Waiter* waiter) { waiting.push_back({waiter, {}}); }
    void Add(std::function<void()> call) { waiting.push_back({nullptr, std::move(call)}); }
    void Forget(const Waiter* waiter);

    bool done = false;

private:
    // Has either a waiter or a call; after Forget() it has neither, and Finish() passes over it.
    struct Entry {
        Waiter* waiter;
        std::function<void()> call;
    };
    std::vector<Entry> waiting;
};

}  // namespace detail

// An answer that will come later, and for which several tasks can wait. Copies share the same answer.
template <class T = void>
class Completion {
    using Value = std::conditional_t<std::is_void_v<T>, std::monostate, T>;
    struct State : detail::CompletionState {
        std::optional<Value> value;
    };

public:
    Completion() : state(std::make_shared<State>()) {}

    template <class... V>
    void Complete(V&&... value) {  // only the first call counts; waiting tasks continue inside it
        if (state->done)
            return;
        // A continued task may destroy this Completion, so the local pointer keeps the state alive
        // until Finish() returns.
        const std::shared_ptr<State> kept = state;
        // The value must be there before Finish(), because waiting tasks read it at once.
        kept->value.emplace(std::forward<V>(value)...);
        kept->Finish();
    }
    bool IsDone() const { return state->done; }
    void Then(std::function<void()> call) const {  // called at once if it is already done, as with co_await
        if (state->done)
            call();
        else
            state->Add(std::move(call));
    }

    class Awaiting : detail::CompletionState::Waiter {
    public:
        explicit Awaiting(std::shared_ptr<State> state) : state(std::move(state)) {}
        Awaiting(const Awaiting&) = delete;
        Awaiting& operator=(const Awaiting&) = delete;
        // If the task is destroyed while it still waits, its entry must go, or Finish() would use
        // a dangling pointer.
        ~Awaiting() {
            if (this->task)
                state->Forget(this);
        }

        bool await_ready() const { return state->done; }
        template <class P>
        void await_suspend(std::coroutine_handle<P> awaiting) {
            this->task = awaiting;
            // Needs a promise with a `run`, which Finish() passes to Continue.
            this->run = awaiting.promise().run;
            state->Add(this);
        }
        // Returns a copy, because other tasks may still read the same value.
        T await_resume() const {
            if constexpr (!std::is_void_v<T>)
                return *state->value;
        }

    private:
        const std::shared_ptr<State> state;
    };
    Awaiting operator co_await() const { return Awaiting(state); }

private:
    std::shared_ptr<State> state;
};

}  // namespace engine
