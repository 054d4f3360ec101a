#pragma once

#include <coroutine>
#include <cstddef>

#include "engine/core/Task.h"
#include "engine/core/Waits.h"

namespace engine {

class TaskList;

namespace detail {

// One started task, with all the tasks it awaits.
class TaskRun {
public:
    TaskRun(Task<> task, TaskList& owner);

    static void* operator new(std::size_t size) { return TakeMemory(size); }
    static void operator delete(void* memory, std::size_t size) { GiveMemory(memory, size); }

    void Begin();
    void GoOn(std::coroutine_handle<> where);
    bool Ask(bool (*answer)(Waiting&), Waiting& waiting);  // a question may stop the task that asks it
    void Stop();
    bool IsRunning() const { return running; }

    void Hold() { ++holders; }
    void Release() {
        if (--holders == 0)
            delete this;
    }

private:
    friend class engine::TaskList;

    void Leave();  // its owner
    void Finish();

    Task<> task;
    TaskRun** link;  // what points to this one in its owner's list
    TaskRun* older;
    int holders = 1;
    bool onStack = false, running = true;
};

}  // namespace detail

}  // namespace engine
