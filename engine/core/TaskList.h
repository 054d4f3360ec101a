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

    // Ends the task where it waits; if it awaits another task, that one ends first. A task that stops itself runs on
    // until it has to wait.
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

    TaskHandle Start(Task<> task);  // runs it until it first has to wait
    void StopAll();                 // stops the newest task first
    bool IsEmpty() const { return !newest; }

private:
    friend class detail::TaskRun;

    detail::TaskRun* newest = nullptr;
};

}  // namespace engine
