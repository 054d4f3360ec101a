#pragma once

#include <utility>

#include "engine/core/Task.h"

namespace engine {

// To stop a started task, or to ask after it. Empty for one that never ran.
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

    void Stop();  // destroys it where it stands, innermost first; one that stops itself runs on to its next wait
    bool Running() const;

private:
    detail::TaskRun* run = nullptr;
};

// The started tasks of one owner. They end with it.
class TaskList {
public:
    TaskList() = default;
    TaskList(const TaskList&) = delete;
    TaskList& operator=(const TaskList&) = delete;
    ~TaskList() { StopAll(); }

    TaskHandle Start(Task<> task);  // runs it up to its first wait
    void StopAll();                 // newest first
    bool IsEmpty() const { return !newest; }

private:
    friend class detail::TaskRun;

    detail::TaskRun* newest = nullptr;
};

}  // namespace engine
