/*
 * Runs tasks, stops them and recycles their memory. Start puts a TaskRun at the head of the
 * owner's list and runs the task until it waits; GoOn and Ask let it run again later. A run ends
 * through Leave, which takes it off the list, and Finish, which destroys the coroutine, reports
 * its error and drops the run's hold on itself. While the task's code is on the stack, Stop does
 * only the first half and leaves Finish to GoOn or Ask.
 */
#include "engine/core/TaskList.h"

#include <algorithm>
#include <array>
#include <new>
#include <sanitizer/asan_interface.h>
#include <string>
#include <vector>

#include "engine/core/TaskRun.h"
#include "engine/data/Log.h"

namespace engine {

namespace detail {

namespace {

// Keeps freed pieces in one stack per size, in steps of 64 bytes: a request for 100 bytes has kind
// (100 + 63) / 64 = 2 and takes 128. Kinds from 32 up bypass the stacks, so 1984 bytes is the
// largest size kept.
class Store {
public:
    static constexpr std::size_t step = 64;

    ~Store() {
        for (auto& pieces : free)
            for (void* piece : pieces)
                ::operator delete(piece);
    }
    void* Take(std::size_t size) {
        const std::size_t kind = (size + step - 1) / step, whole = kind * step;
        if (kind >= free.size())
            return ::operator new(size);
        if (free[kind].empty())
            return ::operator new(whole);
        void* piece = free[kind].back();
        free[kind].pop_back();
        ASAN_UNPOISON_MEMORY_REGION(piece, whole);
        return piece;
    }
    void Give(void* piece, std::size_t size) {
        const std::size_t kind = (size + step - 1) / step;
        if (kind >= free.size())
            return ::operator delete(piece);
        free[kind].push_back(piece);
        ASAN_POISON_MEMORY_REGION(piece, kind * step);
    }

private:
    std::array<std::vector<void*>, 32> free;
};

thread_local Store store;

// "Task<> game::(anonymous namespace)::Tower::Guard(int) [T = void]" is shortened to game::Tower::Guard.
std::string ShortName(std::string function) {
    // The 3 covers the bracket and the two colons behind it. This comes first because the next
    // step cuts at the first bracket.
    for (std::size_t at; (at = function.find("(anonymous")) != function.npos;)
        function.erase(at, function.find(')', at) + 3 - at);
    function.resize(std::min(function.size(), function.find('(')));
    return function.substr(function.rfind(' ') + 1);
}

}  // namespace

void* TakeMemory(std::size_t size) { return store.Take(size); }
void GiveMemory(void* memory, std::size_t size) { store.Give(memory, size); }

// `link` is the address of the pointer that leads to this run, so Leave can unhook it without
// searching the list.
TaskRun::TaskRun(Task<> started, TaskList& owner) : task(std::move(started)), link(&owner.newest), older(owner.newest) {
    if (older)
        older->link = &older;
    owner.newest = this;
    task.frame.promise().run = this;
}

void TaskRun::Begin() { GoOn(task.frame); }

void TaskRun::GoOn(std::coroutine_handle<> where) {
    // Tells Stop that the frame is executing and must not be destroyed yet.
    onStack = true;
    where.resume();
    onStack = false;
    if (!running || task.frame.done())
        Finish();
}

bool TaskRun::Ask(bool (*answer)(Waiting&), Waiting& waiting) {
    onStack = true;
    const bool yes = answer(waiting);
    onStack = false;
    if (running)
        return yes;
    Finish();
    return false;
}

void TaskRun::Stop() {
    if (!running)
        return;
    Leave();
    if (!onStack)
        Finish();
}

void TaskRun::Leave() {
    running = false;
    if (!link)
        return;
    *link = older;
    if (older)
        older->link = link;
    link = nullptr;
    older = nullptr;
}

void TaskRun::Finish() {
    Leave();
    const std::exception_ptr error = task.frame.done() ? task.frame.promise().error : nullptr;
    const char* function = task.frame.promise().function;
    // This also ends the tasks and waits held in the frame. The member is emptied first, so that
    // ~Task doesn't destroy the frame again.
    std::exchange(task.frame, {}).destroy();
    if (error) {
        try {
            std::rethrow_exception(error);
        } catch (...) {
            ReportException(ShortName(function));
        }
    }
    Release();
}

void Continue(TaskRun* run, std::coroutine_handle<> where) { run->GoOn(where); }

}  // namespace detail

TaskHandle::TaskHandle(detail::TaskRun* run) : run(run) {
    if (run)
        run->Hold();
}

TaskHandle::~TaskHandle() {
    if (run)
        run->Release();
}

void TaskHandle::Stop() {
    if (run)
        run->Stop();
}

bool TaskHandle::Running() const { return run && run->IsRunning(); }

TaskHandle TaskList::Start(Task<> task) {
    auto* run = new detail::TaskRun(std::move(task), *this);
    // Taken before Begin, since a task that never waits finishes there and drops the run's own
    // hold.
    TaskHandle handle(run);
    run->Begin();
    return handle;
}

void TaskList::StopAll() {
    // Stopping a task can start new ones, through destructors. The new ones aren't stopped.
    detail::TaskRun* rest = std::exchange(newest, nullptr);
    // Leave now writes the next older run into `rest`, which moves the loop on.
    if (rest)
        rest->link = &rest;
    while (rest)
        rest->Stop();
}

}  // namespace engine
