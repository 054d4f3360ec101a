#pragma once

#include <utility>

#include "engine/core/Task.h"

namespace engine {

class TaskHandle {
public:
    TaskHandle() = default;
    explicit TaskHandle(detail::TaskRun* run);
    TaskHandle(const TaskHandle& other) : TaskHandle(other.run) {}
    TaskHandle(TaskHandle&& other) noexcept : run(std::exchange(other.run, nullptr)) {}
    TaskHandle& operator=(TaskHandle other) noexcept {
        std::swap(run, other.run);
        return *this;
    }
    ~TaskHandle();

    // Ends the task where it waits, the innermost first; a task that stops itself runs on to its next co_await.
    void Stop();
    bool Running() const;

private:
    detail::TaskRun* run = nullptr;
};

class TaskList {
public:
    TaskList() = default;
    TaskList(const TaskList&) = delete;
    TaskList& operator=(const TaskList&) = delete;
    ~TaskList() { StopAll(); }

    TaskHandle Start(Task<> task);  // runs it up to its first co_await
    void StopAll();                 // stops the newest task first
    bool IsEmpty() const { return !newest; }

private:
    friend class detail::TaskRun;

    detail::TaskRun* newest = nullptr;
};

}  // namespace engine
