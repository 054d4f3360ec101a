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

// Owns everything that belongs to one run of the game: its clocks, tasks and single instances, and the order of work in
// a frame. One process can have several, which take turns.
class App {
public:
    explicit App(AppOptions options = {});
    App(const App&) = delete;
    App& operator=(const App&) = delete;
    ~App();

    static App& Get();  // the App whose frame is running, or else the one that was created or run last
    const AppOptions& Options() const { return options; }

    void Frame(float realSeconds);
    void MakeCurrent();

    TaskHandle Start(Task<> task);  // the task can outlive scenes, but not the App

    template <class T>
    T& Single() {
        return singles.Of<T>();
    }
    Singles& AllSingles() { return singles; }

    Subscription Every(Phase phase, std::function<void()> call, Rank rank = Rank::Game);

    // Calls `call` at the start of the next frame; calls run in the order in which they were added. Can be used from
    // any thread.
    void AtNextFrame(std::function<void()> call);

    Event<> onEnd;  // raised while everything still exists, so that scenes can be closed

private:
    void Begin();
    void GiveUpTurn();
    void RunAskedFor();

    const AppOptions options;
    App* before = nullptr;
    Singles singles;
    std::array<std::array<Event<>, 2>, static_cast<int>(Phase::Count)> calls;
    std::vector<Subscription> ownCalls;
    TaskList tasks;
    bool ending = false;  // true at the end of the run: Start ignores new tasks, because no frame would continue them

    std::mutex askedLock;
    std::vector<std::function<void()>> asked, running;
};

}  // namespace engine
