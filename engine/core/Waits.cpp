/*
 * Puts waiting tasks to sleep and wakes them. FallAsleep records the task and enters the Waiting
 * in one of two lists; Wake goes through a list in order and resumes the tasks that are due
 * through their TaskRun. Each Waiting knows its place in the list, so its destructor can withdraw
 * it when the task is stopped.
 */
#include "engine/core/Waits.h"

#include "engine/base/Singles.h"
#include "engine/core/Clock.h"
#include "engine/core/Sleepers.h"
#include "engine/core/TaskRun.h"

namespace engine {

void Waiting::FallAsleep(std::coroutine_handle<> sleeping, detail::TaskRun* itsRun) {
    task = sleeping;
    run = itsRun;
    const Clock& clock = Clock::Get();
    detail::AllSleepers& all = detail::AllSleepers::Get();
    const auto frame = static_cast<std::uint32_t>(clock.Frame());
    if (by == detail::WakeBy::EndOfFrame) {
        asleepIn = &all.untilEndOfFrame;
        asleepIn->Add(*this, 0, frame);
    } else {
        const double now = by == detail::WakeBy::RealTime ? clock.RealTime() : clock.Time();
        asleepIn = &all.ordinary;
        // Frame + 1 keeps the wait from ending in the frame in which it began, even with zero
        // seconds.
        asleepIn->Add(*this, now + seconds, frame + 1);
    }
}

void Waiting::Forget() { asleepIn->Forget(place); }

namespace detail {

AllSleepers& AllSleepers::Get() { return Singles::Now().Of<AllSleepers>(); }

void Sleepers::Add(Waiting& waiting, double due, std::uint32_t firstFrame) {
    waiting.place = static_cast<std::uint32_t>(entries.size());
    entries.push_back({&waiting, due, firstFrame, waiting.by});
}

void Sleepers::Forget(std::uint32_t place) {
    // Leaves a gap instead of erasing, so that the other places and the index of a running Wake
    // stay valid.
    entries[place].waiting = nullptr;
    ++gaps;
}

void Sleepers::Wake(const Clock& clock) {
    if (gaps * 2 > entries.size())
        CloseGaps();
    const auto frame = static_cast<std::uint32_t>(clock.Frame());
    const double time = clock.Time(), realTime = clock.RealTime();
    // Tasks that begin to wait during this loop are added behind `end`.
    for (std::size_t i = 0, end = entries.size(); i < end; ++i) {
        const Entry entry = entries[i];
        if (!entry.waiting || entry.firstFrame > frame)
            continue;
        if (entry.by == WakeBy::GameTime && !Clock::IsOver(entry.due, time))
            continue;
        if (entry.by == WakeBy::RealTime && !Clock::IsOver(entry.due, realTime))
            continue;
        Waiting& waiting = *entry.waiting;
        // Also false when the condition has stopped its own task. `waiting` is destroyed then, so
        // nothing may touch it here.
        if (entry.by == WakeBy::Question && !waiting.run->Ask(waiting.answer, waiting))
            continue;
        Forget(static_cast<std::uint32_t>(i));
        // Tells ~Waiting that its entry is gone; otherwise it would count the same gap twice.
        waiting.asleepIn = nullptr;
        waiting.run->GoOn(waiting.task);
    }
}

void Sleepers::CloseGaps() {
    std::size_t next = 0;
    for (const Entry& entry : entries)
        if (entry.waiting) {
            entry.waiting->place = static_cast<std::uint32_t>(next);
            entries[next++] = entry;
        }
    entries.resize(next);
    gaps = 0;
}

}  // namespace detail

}  // namespace engine
