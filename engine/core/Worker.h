#pragma once

#include <condition_variable>
#include <cstdint>
#include <deque>
#include <memory>
#include <mutex>
#include <thread>

#include "engine/base/Random.h"
#include "engine/core/Completion.h"

namespace engine {

class App;

// Does slow work, such as reading files or decoding pictures, one job after the other. Usually it has its own thread.
class Worker {
public:
    class Job {
    public:
        virtual ~Job() = default;
        virtual void Run() = 0;  // must not throw

        Completion<> done;  // completed at the start of a later frame
    };

    static Worker& Get();

    Worker();
    Worker(const Worker&) = delete;
    Worker& operator=(const Worker&) = delete;
    ~Worker();

    void Add(std::shared_ptr<Job> job);
    void End();  // finishes the present job, and drops the others

    int slowness = 0;  // only for runs with a fixed step: a job takes up to this many frames longer, as on a slow phone

private:
    void Work();
    void RunAt(std::uint64_t frame, std::shared_ptr<Job> job);

    App& app;
    std::mutex lock;
    std::condition_variable changed;
    std::deque<std::shared_ptr<Job>> jobs;
    bool ending = false;
    std::thread thread;
    Random pauses;
    std::uint64_t busyUntilFrame = 0;
};

}  // namespace engine
