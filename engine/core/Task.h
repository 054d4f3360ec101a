#pragma once

#include <coroutine>
#include <cstddef>
#include <exception>
#include <optional>
#include <source_location>
#include <utility>

namespace engine {

template <class T = void>
class Task;

namespace detail {

class TaskRun;

// Memory for tasks. Freed pieces are used again, so that most tasks start without an allocation.
void* TakeMemory(std::size_t size);
void GiveMemory(void* memory, std::size_t size);

class TaskPromise {
public:
    // `where` is a place in the task's function; errors show that function's name.
    explicit TaskPromise(std::source_location where) : function(where.function_name()) {}

    static void* operator new(std::size_t size) { return TakeMemory(size); }
    static void operator delete(void* memory, std::size_t size) { GiveMemory(memory, size); }

    class Ended {
    public:
        bool await_ready() noexcept { return false; }
        template <class P>
        std::coroutine_handle<> await_suspend(std::coroutine_handle<P> task) noexcept {
            const std::coroutine_handle<> next = task.promise().awaitedBy;
            return next ? next : std::noop_coroutine();
        }
        void await_resume() noexcept {}
    };
    std::suspend_always initial_suspend() noexcept { return {}; }
    Ended final_suspend() noexcept { return {}; }
    void unhandled_exception() { error = std::current_exception(); }

    const char* function;
    TaskRun* run = nullptr;  // the started task to which this one belongs
    std::coroutine_handle<> awaitedBy;
    std::exception_ptr error;
};

template <class T>
class ValuePromise : public TaskPromise {
public:
    explicit ValuePromise(std::source_location where = std::source_location::current()) : TaskPromise(where) {}
    Task<T> get_return_object();
    template <class V>
    void return_value(V&& result) {
        value.emplace(std::forward<V>(result));
    }
    T Take() {
        if (error)
            std::rethrow_exception(error);
        return std::move(*value);
    }

private:
    std::optional<T> value;
};

template <>
class ValuePromise<void> : public TaskPromise {
public:
    explicit ValuePromise(std::source_location where = std::source_location::current()) : TaskPromise(where) {}
    Task<void> get_return_object();
    void return_void() {}
    void Take() {
        if (error)
            std::rethrow_exception(error);
    }
};

}  // namespace detail

// Work that takes several frames. Write it as a function that takes values and Refs: the target of a reference and the
// captures of a lambda may be gone after the first co_await. A task does nothing until it is started or awaited.
template <class T>
class [[nodiscard]] Task {
public:
    using promise_type = detail::ValuePromise<T>;

    Task(Task&& other) noexcept : frame(std::exchange(other.frame, {})) {}
    Task& operator=(Task&& other) noexcept {
        std::swap(frame, other.frame);
        return *this;
    }
    ~Task() {
        if (frame)
            frame.destroy();
    }

    bool await_ready() const { return false; }
    template <class P>
    std::coroutine_handle<> await_suspend(std::coroutine_handle<P> awaiting) {
        frame.promise().run = awaiting.promise().run;
        frame.promise().awaitedBy = awaiting;
        return frame;
    }
    T await_resume() { return frame.promise().Take(); }

private:
    friend class detail::ValuePromise<T>;
    friend class detail::TaskRun;

    explicit Task(std::coroutine_handle<promise_type> frame) : frame(frame) {}

    std::coroutine_handle<promise_type> frame;
};

template <class T>
Task<T> detail::ValuePromise<T>::get_return_object() {
    return Task<T>(std::coroutine_handle<ValuePromise>::from_promise(*this));
}
inline Task<void> detail::ValuePromise<void>::get_return_object() {
    return Task<void>(std::coroutine_handle<ValuePromise>::from_promise(*this));
}

}  // namespace engine
