#pragma once

#include <functional>
#include <utility>

#include "engine/core/Completion.h"

namespace engine {

template <class T>
using Done = std::function<void(T)>;  // called once, with the answer

// Waits until `ask` has passed on its answer: co_await Answer<WebAnswer>([&](auto done) { web.Send(request, done); })
template <class T, class Ask>
Task<T> Answer(Ask ask) {
    Completion<T> answered;
    ask(Done<T>([answered](T answer) mutable { answered.Complete(std::move(answer)); }));
    co_return co_await answered;
}

}  // namespace engine
