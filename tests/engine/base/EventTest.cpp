#include <gtest/gtest.h>
#include <string>

#include "engine/base/Event.h"

namespace engine {
namespace {

struct Listener : Referable {
    void Hear(int note) { heard += std::to_string(note); }
    std::string heard;
};

TEST(EventTest, HandlersMayJoinLeaveEndAndRaiseDuringAnEvent) {
    auto event = std::make_unique<Event<int>>();
    std::string log;
    auto listener = std::make_unique<Listener>();
    Subscription second;
    Subscription late;
    const Subscription first = event->Subscribe([&](int note) {
        log += "a" + std::to_string(note);
        if (note == 1) {
            second.End();
            listener.reset();
            late = event->Subscribe([&](int n) { log += "d" + std::to_string(n); });
            event->Raise(2);
        }
        if (note == 3)
            event.reset();
    });
    second = event->Subscribe([&](int) { log += "b"; });
    event->Connect(listener.get(), &Listener::Hear);
    const Subscription last = event->Subscribe([&](int note) { log += "c" + std::to_string(note); });

    event->Raise(1);
    EXPECT_EQ(log, "a1a2c2d2c1") << "the inner round hears the new one, the outer round does not";
    log.clear();
    event->Raise(3);
    EXPECT_EQ(log, "a3c3d3") << "a round goes on when its event ends";
}

TEST(EventTest, AnExceptionStopsTheOtherHandlersAndReachesTheCaller) {
    Event<> event;
    int calls = 0;
    const Subscription broken = event.Subscribe([] { throw std::runtime_error("out of tune"); });
    const Subscription rest = event.Subscribe([&] { ++calls; });
    EXPECT_THROW(event.Raise(), std::runtime_error);
    EXPECT_EQ(calls, 0);
}

TEST(ReactivePropertyTest, GivesItsValueThenChangesOnly) {
    ReactiveProperty<int> gold(5);
    std::vector<int> seen;
    const Subscription subscription = gold.Subscribe([&](const int& now) { seen.push_back(now); });
    gold.Set(5);
    gold.Set(7);
    EXPECT_EQ(seen, (std::vector<int>{5, 7}));

    const Subscription greedy = gold.Subscribe([&](const int& now) {
        if (now < 9)
            gold.Set(now + 1);
        seen.push_back(now);
    });
    EXPECT_EQ(seen, (std::vector<int>{5, 7, 8, 9, 9, 8, 7})) << "each call keeps its value when it sets the next";
}

TEST(ReactivePropertyTest, ListenersGetTheNewestValueLast) {
    ReactiveProperty<int> gold(0);
    const Subscription thief = gold.Subscribe([&](const int& now) {
        if (now == 5)
            gold.Set(1);
    });
    std::vector<int> shown;
    const Subscription label = gold.Subscribe([&](const int& now) { shown.push_back(now); });
    gold.Set(5);
    EXPECT_EQ(shown, (std::vector<int>{0, 1}));
}

}  // namespace
}  // namespace engine
