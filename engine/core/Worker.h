#pragma once

#include <condition_variable>
#include <deque>
#include <memory>
#include <mutex>
#include <thread>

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

private:
    void Work();

    App& app;
    std::mutex lock;
    std::condition_variable changed;
    std::deque<std::shared_ptr<Job>> jobs;
    bool ending = false;
    std::thread thread;  // started by the first job
};

}  // namespace engine
