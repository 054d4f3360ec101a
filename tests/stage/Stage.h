#pragma once

#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "engine/core/App.h"
#include "engine/core/Waits.h"
#include "engine/data/Log.h"
#include "engine/data/TempFolder.h"
#include "engine/picture/Picture.h"

namespace services {
class LocalServices;
}

namespace engine {

// Runs the game without window and sound, for tests and tools. The clocks only move when the functions below are
// called. With a new data folder, which is the default, equal steps give equal results. Two Stages at the same time are
// two devices. If an error was logged that the test hasn't taken with TakeErrors, the test fails when the Stage ends.
class Stage {
public:
    // `prepare` is called at the start of each run, before the first scene is loaded. If the options name a data
    // folder, the player and everything that the services know about him are kept after the Stage ends, so that ./run
    // can continue with him.
    explicit Stage(AppOptions options = {}, std::function<void()> prepare = {}, double utc = 1'900'000'000);
    Stage(const Stage&) = delete;
    Stage& operator=(const Stage&) = delete;
    ~Stage();

    double utc, sinceBoot = 1'000;  // the device's clocks, in seconds; Frames, Advance and the like move them on
    double serviceTime = utc;       // the servers' clock, which doesn't depend on the device's
    std::unique_ptr<App> app;       // null after the game has quit

    void Frames(int count = 1);
    void Advance(Seconds time);
    bool Until(std::function<bool()> condition, Seconds limit = Seconds(30));
    void Away(Seconds time);
    // Ends the game and starts it again in the same folder; `app` is then a new one.
    void Restart(Seconds closed = Seconds(0));

    engine::Picture Picture();  // what a player would see now
    std::vector<std::string> TakeErrors();

private:
    void Begin();
    void Pass(float seconds);

    AppOptions options;
    const std::function<void()> prepare;
    const TempFolder folder;
    const bool isKept;

    const std::unique_ptr<services::LocalServices> services;  // they continue when the game restarts

    std::mutex errorLock;
    std::vector<std::string> errors;
    LogListener listener;
};

}  // namespace engine
