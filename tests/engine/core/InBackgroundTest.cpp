/*
 * Checks work that a task hands to InBackground and whose result or exception comes back to the
 * task in a later frame. With a fixed step the work runs on the main thread, which keeps runs
 * repeatable, and otherwise on another one. The second test ends the App while work may still be
 * going on.
 */
#include <gtest/gtest.h>
#include <stdexcept>
#include <string>
#include <thread>

#include "engine/core/App.h"
#include "engine/core/InBackground.h"

namespace engine {
namespace {

Task<> Count(std::string& log, std::thread::id main) {
    const bool isAlone = co_await InBackground([main] { return std::this_thread::get_id() == main; });
    log += isAlone ? "main " : "beside ";
    try {
        co_await InBackground([] { throw std::runtime_error("broken"); });
    } catch (const std::runtime_error& error) {
        log += error.what();
    }
}

// With fixed steps, the answers arrive in the same frames in every run. Without fixed steps, they arrive when the other
// thread is done.
TEST(InBackgroundTest, AnswersAtTheStartOfALaterFrame) {
    for (const float step : {0.0f, 0.1f}) {
        App app{{.step = step}};
        std::string log;
        const TaskHandle task = app.Start(Count(log, std::this_thread::get_id()));
        EXPECT_EQ(log, "") << "never inside the call";
        int frames = 0;
        for (; task.Running(); ++frames) {
            app.Frame(0.1f);
            std::this_thread::yield();
        }
        EXPECT_EQ(log, step > 0 ? "main broken" : "beside broken");
        // Count waits twice, and with fixed steps each answer takes exactly one frame.
        if (step > 0)
            EXPECT_EQ(frames, 2);
    }
}

TEST(InBackgroundTest, TheGameCanEndBeforeTheWorkIsDone) {
    std::string log;
    for (int i = 0; i < 50; ++i) {
        App app;
        const auto owned = std::make_shared<std::string>(1000, 'x');
        // The lambda captures nothing and takes all it needs as parameters, which the coroutine
        // keeps. Captures would live in the lambda, and that is destroyed before the App and its
        // tasks.
        const auto wait = [](std::string& log, std::shared_ptr<std::string> owned) -> Task<> {
            log += *co_await InBackground([owned] { return owned; });
        };
        TaskHandle first = app.Start(wait(log, owned));
        for (int j = 0; j < 10; ++j)
            app.Start(wait(log, owned));
        if (i % 2)
            app.Frame(0);
        first.Stop();
        // Tasks may have finished in the frame of the odd rounds. What they wrote is removed, so
        // anything in the log at the end was written while an App was being destroyed.
        log.clear();
    }
    EXPECT_EQ(log, "");
}

}  // namespace
}  // namespace engine
