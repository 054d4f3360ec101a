/*
 * Runs jobs one after the other and completes them through callbacks given to the app. Normally
 * Add queues a job for a thread that starts with the first one; with a fixed step no thread is
 * used, and RunAt puts the job off until the frame chosen in Add. `lock` guards the queue and
 * `ending`.
 */
#include "engine/core/Worker.h"

#include <algorithm>
#include <utility>

#include "engine/base/Singles.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"

namespace engine {

Worker& Worker::Get() { return Singles::Now().Of<Worker>(); }

Worker::Worker() : app(App::Get()) {}

Worker::~Worker() { End(); }

void Worker::End() {
    {
        const std::lock_guard guard(lock);
        ending = true;
    }
    changed.notify_one();
    if (thread.joinable())
        thread.join();
}

void Worker::Add(std::shared_ptr<Job> job) {
    // Runs with a fixed step must repeat exactly, so the frame in which a job ends is fixed, too.
    if (app.Options().step > 0) {
        // A job never ends before the previous one: with busyUntilFrame 20, frame 15 and a pause
        // of 2, this gives max(20, 17) = 20.
        busyUntilFrame = std::max(busyUntilFrame, Clock::Get().Frame() + pauses.Range(0, slowness + 1));
        return RunAt(busyUntilFrame, std::move(job));
    }
    {
        const std::lock_guard guard(lock);
        jobs.push_back(std::move(job));
    }
    if (!thread.joinable())
        thread = std::thread([this] { Work(); });
    changed.notify_one();
}

void Worker::RunAt(std::uint64_t frame, std::shared_ptr<Job> job) {
    app.AtNextFrame([this, frame, job = std::move(job)] {
        if (Clock::Get().Frame() < frame)
            return RunAt(frame, job);
        job->Run();
        job->done.Complete();
    });
}

void Worker::Work() {
    std::unique_lock guard(lock);
    while (true) {
        changed.wait(guard, [this] { return ending || !jobs.empty(); });
        // Tested before the queue is used, so the jobs still in it are dropped.
        if (ending)
            return;
        std::shared_ptr<Job> job = std::move(jobs.front());
        jobs.pop_front();
        // Lets Add queue more jobs while a slow one runs.
        guard.unlock();
        job->Run();
        app.AtNextFrame([job = std::move(job)] { job->done.Complete(); });
        guard.lock();
    }
}

}  // namespace engine
