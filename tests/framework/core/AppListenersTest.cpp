#include <functional>
#include <gtest/gtest.h>
#include <stdexcept>
#include <string>

#include "framework/core/AppEvents.h"
#include "framework/core/AppListeners.h"

namespace framework {
namespace {

class Listener : public engine::Referable, public IAppPauseListener {
public:
    Listener(int priority, std::string& heard) : priority(priority), heard(heard) {}
    int Priority() const override { return priority; }
    void OnAppPaused() override {
        heard += std::to_string(priority) + " ";
        if (meanwhile)
            meanwhile();
    }

    const int priority;
    std::string& heard;
    std::function<void()> meanwhile;
};

TEST(AppListenersTest, AreCalledByPriorityEvenIfTheListChanges) {
    std::string heard;
    AppListeners<IAppPauseListener> listeners;
    Listener last(4, heard), first(-10, heard), middle(0, heard), late(1, heard);
    for (Listener* listener : {&last, &first, &middle})
        EXPECT_TRUE(listeners.Add(listener));
    EXPECT_FALSE(listeners.Add(&first));
    EXPECT_FALSE(listeners.Remove(&late));
    listeners.Tell(&IAppPauseListener::OnAppPaused);
    EXPECT_EQ(heard, "-10 0 4 ");

    heard.clear();
    first.meanwhile = [&] { listeners.Remove(&middle), listeners.Add(&late); };
    listeners.Tell(&IAppPauseListener::OnAppPaused);
    EXPECT_EQ(heard, "-10 4 ");
    heard.clear();
    first.meanwhile = [] { throw std::runtime_error("It forgot its clock."); };
    {
        Listener brief(2, heard);
        listeners.Add(&brief);
    }
    listeners.Tell(&IAppPauseListener::OnAppPaused);
    EXPECT_EQ(heard, "-10 1 4 ");
}

}  // namespace
}  // namespace framework
