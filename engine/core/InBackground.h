#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>
#include <variant>

#include "engine/core/Task.h"
#include "engine/core/Worker.h"

namespace engine {

namespace detail {

template <class Work>
class BackgroundJob : public Worker::Job {
    using Result = std::invoke_result_t<Work>;
    using Value = std::conditional_t<std::is_void_v<Result>, std::monostate, Result>;

public:
    explicit BackgroundJob(Work work) : work(std::move(work)) {}

    void Run() override {
        try {
            if constexpr (std::is_void_v<Result>)
                std::invoke(*work), value.emplace();
            else
                value.emplace(std::invoke(*work));
        } catch (...) {
            error = std::current_exception();
        }
        work.reset();
    }
    Result Take() {
        if (error)
            std::rethrow_exception(error);
        if constexpr (!std::is_void_v<Result>)
            return std::move(*value);
    }

private:
    std::optional<Work> work;
    std::optional<Value> value;
    std::exception_ptr error;
};

}  // namespace detail

// Lets the Worker run `work`:
//     auto rows = co_await InBackground([=] { return ReadGraph(shape, bytes); });
// The work must not use objects, the App, or anything that may end before it. If it throws, the waiting task gets the
// exception.
template <class Work>
Task<std::invoke_result_t<Work>> InBackground(Work work) {
    const auto job = std::make_shared<detail::BackgroundJob<Work>>(std::move(work));
    Worker::Get().Add(job);
    co_await job->done;
    co_return job->Take();
}

}  // namespace engine
