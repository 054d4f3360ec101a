/*
 * Runs the life of one App: it sets up the clocks and single instances, raises the calls of each
 * phase in every frame, and takes everything down in a fixed order. The Apps of a thread form a
 * chain through `before`, with the current one at its head. Exceptions from per-frame and
 * next-frame calls are reported, so that the rest of the frame still runs.
 */
#include "engine/core/App.h"

#include <random>
#include <utility>

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/core/Clock.h"
#include "engine/core/Sleepers.h"
#include "engine/core/Worker.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"

namespace engine {

namespace {
thread_local App* now = nullptr;
}

App::App(AppOptions given) : options(std::move(given)) {
    MakeCurrent();
    try {
        Begin();
    } catch (...) {
        // No destructor runs after a constructor throws, so the previous App must be made current
        // again here.
        GiveUpTurn();
        throw;
    }
}

void App::Begin() {
    Clock& clock = Clock::Get();
    // With a fixed step, the device's clocks follow the run's real time: once RealTime() is 3,
    // both read 3 seconds more than at the start.
    if (options.step > 0)
        clock.ReadDevice([&clock, begin = clock.Utc()] { return begin + clock.RealTime(); },
                         [&clock, begin = clock.SinceBoot()] { return begin + clock.RealTime(); });
    singles.Put(std::make_unique<Random>(options.seed ? options.seed : std::random_device()()));

    if (!options.data.empty()) {
        // The cache's folder stands beside the data folder, also if that is given as "saves/" or ".".
        std::filesystem::path cache = std::filesystem::absolute(options.data / "").lexically_normal().parent_path();
        // Adds to the name itself, without a separator: "saves/" leads to "saves-cache" beside it.
        cache += "-cache";
        singles.Put(std::make_unique<Files>(options.content, options.data, cache));
    }

    detail::AllSleepers& sleepers = detail::AllSleepers::Get();
    ownCalls.push_back(Every(
        Phase::Input, [this] { RunAskedFor(); }, Rank::Engine));
    ownCalls.push_back(Every(
        Phase::Tasks, [&] { sleepers.ordinary.Wake(clock); }, Rank::Engine));
    ownCalls.push_back(Every(
        Phase::EndOfFrame, [&] { sleepers.untilEndOfFrame.Wake(clock); }, Rank::Engine));
}

App::~App() {
    MakeCurrent();
    try {
        onEnd.Raise();
    } catch (...) {
        ReportException("The end of the run");
    }
    // Set after onEnd, whose handlers may still start tasks, but before StopAll, so that a task
    // being stopped can't start another.
    ending = true;
    tasks.StopAll();
    if (Worker* worker = singles.Find<Worker>())
        worker->End();  // its thread may still be passing on an answer
    asked.clear();
    GiveUpTurn();
}

void App::GiveUpTurn() {
    singles.Clear();
    now = before;
    Singles::Use(now ? &now->singles : nullptr);
}

App& App::Get() {
    if (!now)
        throw Error("No run has begun on this thread: there is no App yet.");
    return *now;
}

void App::MakeCurrent() {
    if (now == this)
        return;
    // Takes this App out of its old place in the chain before it becomes the head; otherwise the
    // chain would form a loop. If C leads to B and B to A, making B current gives B, C, A.
    for (App* other = now; other; other = other->before)
        if (other->before == this)
            other->before = before;
    before = std::exchange(now, this);
    Singles::Use(&singles);
}

void App::Frame(float realSeconds) {
    MakeCurrent();
    // The clock advances first, so that every phase sees the new frame's time.
    Clock::Get().Advance(realSeconds);
    for (const auto& ranks : calls)
        for (const Event<>& rank : ranks)
            rank.Raise();
}

TaskHandle App::Start(Task<> task) { return ending ? TaskHandle() : tasks.Start(std::move(task)); }

Subscription App::Every(Phase phase, std::function<void()> call, Rank rank) {
    return calls[static_cast<int>(phase)][static_cast<int>(rank)].Subscribe([call = std::move(call)] {
        // Caught for each call, so that one failure doesn't keep the later calls from running.
        try {
            call();
        } catch (...) {
            ReportException("A function that runs in every frame");
        }
    });
}

void App::AtNextFrame(std::function<void()> call) {
    const std::lock_guard lock(askedLock);
    asked.push_back(std::move(call));
}

void App::RunAskedFor() {
    {
        // The lock covers only the swap. A call may therefore use AtNextFrame itself; what it adds
        // goes into `asked` and waits for the next frame.
        const std::lock_guard lock(askedLock);
        std::swap(asked, running);
    }
    for (const std::function<void()>& call : running)
        try {
            call();
        } catch (...) {
            ReportException("A function for the next frame");
        }
    running.clear();
}

}  // namespace engine
