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

// One thread beside the main one, for unpacking, decoding and large files. Does one job after the other.
class Worker {
public:
    class Job {
    public:
        virtual ~Job() = default;
        virtual void Run() = 0;  // throws nothing

        Completion<> done;  // at the start of a later frame
    };

    static Worker& Get();

    Worker();
    Worker(const Worker&) = delete;
    Worker& operator=(const Worker&) = delete;
    ~Worker();

    void Add(std::shared_ptr<Job> job);
    void End();  // the job at hand is finished, the others are dropped

    int slowness = 0;  // in runs that repeat exactly: a job takes up to so many frames more, as on a weak phone

private:
    void Work();
    void RunAt(std::uint64_t frame, std::shared_ptr<Job> job);

    App& app;
    std::mutex lock;
    std::condition_variable changed;
    std::deque<std::shared_ptr<Job>> jobs;
    bool ending = false;
    std::thread thread;  // started by the first job
    Random pauses;
    std::uint64_t busyUntil = 0;  // the frame in which the last of them is done
};

}  // namespace engine
