#pragma once

#include <array>
#include <functional>
#include <mutex>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Singles.h"
#include "engine/core/AppOptions.h"
#include "engine/core/Phase.h"
#include "engine/core/TaskList.h"

namespace engine {

// Owns everything of one run: its clocks, its tasks, its single instances, and who works when in a frame.
// Several may take turns in one process.
class App {
public:
    explicit App(AppOptions options = {});
    App(const App&) = delete;
    App& operator=(const App&) = delete;
    ~App();

    static App& Get();  // the one whose frame is running, else the one made or stepped last
    const AppOptions& Options() const { return options; }

    void Frame(float realSeconds);  // called by the window's loop and by Stage, nobody else
    void TakeTurn();                // from now on Get() gives this one

    TaskHandle Start(Task<> task);  // outlives scenes, ends with the App

    template <class T>
    T& Single() {  // one T, made at first use, destroyed newest first: what a static Get() returns
        return singles.Of<T>();
    }
    Singles& AllSingles() { return singles; }

    // Each frame, for as long as the Subscription is held. A system of the engine joins when its single is first made.
    Subscription Every(Phase phase, std::function<void()> call, Rank rank = Rank::Game);

    // At the start of the next frame, in the order of asking. Any thread may ask.
    void AtNextFrame(std::function<void()> call);

    Event<> onEnd;  // everything is still there: time to close the scenes

private:
    void Begin();
    void GiveUpTurn();
    void RunAskedFor();

    const AppOptions options;
    App* before = nullptr;  // whose turn it was then
    Singles singles;
    std::array<std::array<Event<>, 2>, static_cast<int>(Phase::Count)> calls;  // by phase and rank
    std::vector<Subscription> ownCalls;
    TaskList tasks;
    bool ending = false;  // no new tasks: what they wait for ends first

    std::mutex askedLock;
    std::vector<std::function<void()>> asked, running;
};

}  // namespace engine
