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

// A run without window and sound, for tests and tools. Its clocks move only by these calls, its dice are fixed and its
// data folder is fresh, so equal steps give equal runs, bit for bit. Two at once are two devices.
// An error that nobody took fails the test when the Stage ends.
class Stage {
public:
    // `prepare` is called at the start of each run, before the first scene is loaded. With a data folder of his own the
    // player, and all that services know of him, outlives the Stage: ./run can go on with him.
    explicit Stage(AppOptions options = {}, std::function<void()> prepare = {}, double utc = 1'900'000'000);
    Stage(const Stage&) = delete;
    Stage& operator=(const Stage&) = delete;
    ~Stage();

    double utc, sinceBoot = 1'000;  // the device's own clocks: they run on with all these calls
    double serviceTime = utc;       // the servers' own, whatever the device says
    std::unique_ptr<App> app;       // none once the game has quit

    void Frames(int count = 1);
    void Advance(Seconds time);                                                // real time, in whole frames
    bool Until(std::function<bool()> condition, Seconds limit = Seconds(30));  // false when the time is up
    void Away(Seconds time);                                                   // in the background, then back
    void Restart(Seconds closed = Seconds(0));  // ends the run; `app` is then the next one, in the same folder

    engine::Picture Picture();              // what a player would see
    std::vector<std::string> TakeErrors();  // since the last call

private:
    void Begin();
    void Pass(float seconds);

    AppOptions options;
    const std::function<void()> prepare;
    const TempFolder folder;
    const bool isKept;  // the player

    const std::unique_ptr<services::LocalServices> services;  // they live through restarts

    std::mutex errorLock;
    std::vector<std::string> errors;
    LogListener listener;
};

}  // namespace engine
