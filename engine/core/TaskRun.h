#pragma once

#include <coroutine>
#include <cstddef>

#include "engine/core/Task.h"
#include "engine/core/Waits.h"

namespace engine {

class TaskList;

namespace detail {

class TaskRun {
public:
    TaskRun(Task<> task, TaskList& owner);

    static void* operator new(std::size_t size) { return TakeMemory(size); }
    static void operator delete(void* memory, std::size_t size) { GiveMemory(memory, size); }

    void Begin();
    void GoOn(std::coroutine_handle<> where);
    // Calls the condition of Until, which may stop the very task that waits for it.
    bool Ask(bool (*answer)(Waiting&), Waiting& waiting);
    void Stop();
    bool IsRunning() const { return running; }

    void Hold() { ++holders; }
    void Release() {
        if (--holders == 0)
            delete this;
    }

private:
    friend class engine::TaskList;

    void Leave();
    void Finish();

    Task<> task;
    TaskRun** link;
    TaskRun* older;
    int holders = 1;
    bool onStack = false, running = true;
};

}  // namespace detail

}  // namespace engine
