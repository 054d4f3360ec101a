/*
 * Checks when the coroutine tasks of an App wake, how they pass on results and exceptions, how
 * they are stopped and what they cost in stack and memory. The fixture's coroutines write into one
 * shared log, and Frames puts a bar before each frame it runs. Comparing the log with one string
 * thus tests both the order of events and the frame they fall in. Text before the first bar was
 * written without a frame, while the tasks were being started.
 */
#include <gtest/gtest.h>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/core/Answer.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/core/Completion.h"
#include "engine/core/Waits.h"
#include "engine/data/Log.h"
#include "tests/memory/Allocations.h"

namespace engine {
namespace {

class TaskTest : public testing::Test {
public:
    struct Farewell {  // writes into the log when the task that contains it is destroyed
        TaskTest& test;
        std::string name;
        ~Farewell() { test.log += "~" + name + " "; }
    };

    // Takes the name by value, so that it lies in the coroutine's own frame during the wait. The
    // farewell is destroyed after the last line has run, hence "b! ~b"; a task stopped while it
    // waits leaves just "~b".
    Task<> Wait(std::string name, float seconds) {
        const Farewell farewell{*this, name};
        log += name + " ";
        co_await Seconds(seconds);
        log += name + "! ";
    }
    Task<int> Sum(int a, int b) {
        co_await NextFrame();
        if (b == 0)
            throw std::runtime_error("nothing to add");
        co_return a + b;
    }
    Task<> Forget() { co_await Sum(2, 0); }
    void Frames(int count, float seconds = 0.1f) {
        for (int i = 0; i < count; ++i) {
            log += "| ";
            app.Frame(seconds);
        }
    }

    // Stands before app and is therefore destroyed after it, so a task that ends together with app
    // can still write its farewell.
    std::string log;
    App app;
};

TEST_F(TaskTest, ContinueInTheOrderInWhichTheyBeganToWait) {
    // With frames of 0.1 seconds, a and c end in the second one, in the order of their start. A
    // wait of 0 seconds still lasts until the next frame, so b ends in the first and not within
    // Start.
    app.Start(Wait("a", 0.2f));
    app.Start(Wait("b", 0));
    app.Start(Wait("c", 0.2f));
    EXPECT_EQ(log, "a b c ");
    Frames(3);
    EXPECT_EQ(log, "a b c | b! ~b | a! ~a c! ~c | ");
}

TEST_F(TaskTest, EachKindOfWaitEndsInItsPhase) {
    bool open = false;
    // The closures keep their captures in these std::function objects and not in the coroutine
    // frames, so the array must live as long as the tasks run.
    const struct {
        const char* name;
        std::function<Task<>()> task;
    } tasks[] = {
        {"game", [&]() -> Task<> { co_await Seconds(0.3f); }},
        {"real", [&]() -> Task<> { co_await RealSeconds(0.2f); }},
        {"next", [&]() -> Task<> { co_await NextFrame(); }},
        {"open", [&]() -> Task<> { co_await Until([&] { return open; }); }},
        {"shut", [&]() -> Task<> { co_await Until([&] { return !open; }); }},
        {"end", [&]() -> Task<> { co_await EndOfFrame(); }},
        {"two ends",
         [&]() -> Task<> {
             co_await EndOfFrame();
             co_await EndOfFrame();
         }},
    };
    const auto follow = [](TaskTest& test, std::string name, Task<> task) -> Task<> {
        co_await task;
        test.log += name + " ";
    };
    for (const auto& each : tasks)
        app.Start(follow(*this, each.name, each.task()));
    EXPECT_EQ(log, "shut ") << "a condition that holds does not wait";

    const Subscription layout = app.Every(Phase::Layout, [&] { log += "layout "; });
    Frames(1);
    const Referable pause;
    // The hold stops game time but not real time. Over the four frames game time reaches 0.1, 0.1,
    // 0.2 and 0.3 seconds, so "game" ends in the fourth, while "real" has its 0.2 in the second.
    Clock::Get().Hold(pause);
    Frames(1);
    open = true;
    Clock::Get().LetGo(pause);
    Frames(2);
    EXPECT_EQ(log,
              "shut | next layout end "
              "| real layout two ends "
              "| open layout | game layout ");
}

TEST_F(TaskTest, HandsOverItsResultOrItsException) {
    const auto ask = [](TaskTest& test) -> Task<> {
        test.log += std::to_string(co_await test.Sum(2, 3)) + " ";
        try {
            // Begins to wait in the first frame, right after the 5 is logged, so its exception
            // arrives in the second.
            co_await test.Sum(2, 0);
        } catch (const std::exception& error) {
            test.log += error.what();
        }
    };
    app.Start(ask(*this));
    Frames(2);
    EXPECT_EQ(log, "| 5 | nothing to add");
}

TEST_F(TaskTest, AnExceptionEndsItsOwnChainAndIsReported) {
    std::string reported;
    const LogListener listener([&](LogLevel, const std::string& line) { reported += line; });
    // Nothing catches the exception, so it passes from Sum through Forget and ends that task. The
    // report names Forget, which was started, and not Sum, which threw.
    const TaskHandle broken = app.Start(Forget());
    app.Start(Wait("other", 0));
    Frames(1);
    EXPECT_FALSE(broken.Running());
    EXPECT_EQ(log, "other | other! ~other ");
    EXPECT_NE(reported.find(" E engine::TaskTest::Forget: nothing to add"), std::string::npos) << reported;
}

TEST_F(TaskTest, StoppingATaskEndsTheInnermostCallFirst) {
    const auto outer = [](TaskTest& test) -> Task<> {
        const Farewell farewell{test, "outer"};
        co_await test.Wait("inner", 5);
        test.log += "never ";
    };
    TaskHandle handle = app.Start(outer(*this));
    Frames(1);
    EXPECT_TRUE(handle.Running());
    // Destroys the frames of both calls before it returns, as their farewells stand before the
    // second bar. Stopping again does nothing.
    handle.Stop();
    handle.Stop();
    EXPECT_FALSE(handle.Running());
    Frames(1);
    EXPECT_EQ(log, "inner | ~inner ~outer | ");
}

TEST_F(TaskTest, ATaskMayStopItselfAndOthers) {
    TaskHandle self, other;
    const auto suicide = [](TaskTest& test, TaskHandle& self, TaskHandle& other) -> Task<> {
        const Farewell farewell{test, "self"};
        co_await NextFrame();
        // A task that stops itself runs on to its next co_await and is destroyed there. The other
        // one is destroyed at once, although its wait would have ended in this same frame.
        self.Stop();
        other.Stop();
        test.log += "still here ";
        co_await NextFrame();
        test.log += "never ";
    };
    self = app.Start(suicide(*this, self, other));
    other = app.Start(Wait("other", 0));
    Frames(2);
    EXPECT_EQ(log, "other | ~other still here ~self | ");

    log.clear();
    const auto askAndStop = [](TaskTest& test, TaskHandle& self) -> Task<> {
        const Farewell farewell{test, "asker"};
        int asked = 0;
        // The first question is asked within Start, before self holds the new handle. The second
        // comes in the first frame and ends the task, although the answer is still false.
        co_await Until([&] {
            if (++asked == 2)
                self.Stop();
            return false;
        });
    };
    self = app.Start(askAndStop(*this, self));
    Frames(2);
    EXPECT_EQ(log, "| ~asker | ") << "a question may stop its own task";
}

TEST_F(TaskTest, OneCompletionWakesAllWhoAwaitIt) {
    const Completion<std::string> letter;
    Completion<std::string> sender = letter;
    const auto read = [](TaskTest& test, Completion<std::string> letter, std::string name) -> Task<> {
        const Farewell farewell{test, name};
        test.log += name + ":" + co_await letter + " ";
    };
    app.Start(read(*this, letter, "a"));
    TaskHandle late = app.Start(read(*this, letter, "b"));
    letter.Then([&] {
        log += "then ";
        late.Stop();
    });
    TaskHandle stopped = app.Start(read(*this, letter, "c"));
    // From here late means c, and b runs on without a handle. The callback was added between b and
    // c and is called in that order, so it stops c before c can read.
    late = stopped;
    sender.Complete("gold");
    sender.Complete("lead");
    app.Start(read(*this, letter, "d"));
    EXPECT_EQ(log, "a:gold ~a b:gold ~b then ~c d:gold ~d ");
}

TEST_F(TaskTest, AwaitsAnAnswerFromOutside) {
    const auto ask = [](TaskTest& test) -> Task<> {
        // The inner function needs its own copy of done, because it runs in the next frame, when
        // the outer one has returned.
        const int answer = co_await Answer<int>([&](auto done) { test.app.AtNextFrame([done] { done(42); }); });
        test.log += std::to_string(answer) + " ";
    };
    app.Start(ask(*this));
    Frames(1);
    EXPECT_EQ(log, "| 42 ");
}

Task<> Nothing() { co_return; }

TEST_F(TaskTest, ThousandsRunAtOnceOrOneAfterTheOther) {
    const auto loop = [](int& rounds) -> Task<> {
        for (int i = 0; i < 100'000; ++i) {
            co_await Nothing();  // doesn't wait, and must not make the stack deeper
            ++rounds;
        }
    };
    int rounds = 0;
    app.Start(loop(rounds));
    EXPECT_EQ(rounds, 100'000);

    int woken = 0;
    const auto wait = [](int& woken, int frames) -> Task<> {
        for (int i = 0; i < frames; ++i)
            co_await NextFrame();
        ++woken;
    };
    std::vector<TaskHandle> handles;
    for (int i = 0; i < 10'000; ++i)
        handles.push_back(app.Start(wait(woken, 1 + i % 4)));
    // Multiples of 10 leave 0 or 2 when divided by 4, so 500 of the stopped tasks wait for one
    // frame and 500 for three. With 2,500 due in each frame, the totals are 2,000, 4,500, 6,500
    // and 9,000.
    for (int i = 0; i < 10'000; i += 10)
        handles[i].Stop();
    for (int frame = 1; frame <= 4; ++frame) {
        app.Frame(0.1f);
        EXPECT_EQ(woken, frame * 2'500 - (frame == 1 || frame == 2 ? 500 : 1'000));
    }
}

TEST_F(TaskTest, TenThousandTasksReuseTheirMemory) {
    const auto work = []() -> Task<> {
        while (true) {
            co_await Nothing();
            co_await Seconds(0.2f);
        }
    };
    const auto round = [&] {
        std::vector<TaskHandle> handles;
        handles.reserve(10'000);
        for (int i = 0; i < 10'000; ++i)
            handles.push_back(app.Start(work()));
        Frames(5);
        for (TaskHandle& handle : handles)
            handle.Stop();
        Frames(2);
    };
    round();
    round();
    // Makes room for the bars that Frames appends, since a growing log would count as an
    // allocation too.
    log.reserve(1000);
    const std::size_t before = tests::Allocations();
    round();
    EXPECT_EQ(tests::Allocations() - before, 1u) << "the list of handles itself";
}

}  // namespace
}  // namespace engine
