/*
 * Continues everything that waits for an answer, in the order in which it was added. Finish() sets
 * `done` before that, so whoever asks meanwhile no longer joins the list.
 */
#include "engine/core/Completion.h"

#include "engine/data/Log.h"

namespace engine::detail {

void CompletionState::Finish() {
    done = true;
    for (std::size_t i = 0; i < waiting.size(); ++i) {  // a continued task may stop others, whose `waiter` is then null
        // Clearing the task tells the Awaiting's destructor that there is nothing left to forget.
        if (Waiter* waiter = std::exchange(waiting[i].waiter, nullptr)) {
            Continue(waiter->run, std::exchange(waiter->task, {}));
        } else if (const std::function<void()> call = std::move(waiting[i].call)) {
            try {
                call();
            } catch (...) {
                ReportException("Completion");
            }
        }
    }
    waiting.clear();
}

void CompletionState::Forget(const Waiter* waiter) {
    for (Entry& entry : waiting)
        if (entry.waiter == waiter)
            entry.waiter = nullptr;
}

}  // namespace engine::detail
