#pragma once

#include "engine/core/Answer.h"
#include "engine/core/Clock.h"

namespace engine {

// Like Answer, for questions that may never be answered: after `seconds` without an answer, it returns `otherwise`.
// Time in which the device sleeps counts, too.
template <class T, class Ask>
Task<T> AnswerWithin(double seconds, T otherwise, Ask ask) {
    Completion<T> answered;
    ask(Done<T>([answered](T answer) mutable { answered.Complete(std::move(answer)); }));
    const double end = Clock::Get().SinceBoot() + seconds;
    co_await Until([answered, end] { return answered.IsDone() || Clock::Get().SinceBoot() > end; });
    if (answered.IsDone())
        co_return co_await answered;
    co_return otherwise;
}

}  // namespace engine
