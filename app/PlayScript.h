#pragma once

#include <filesystem>
#include <memory>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/probe/Finger.h"

namespace engine {
class App;
class Archive;
}  // namespace engine

namespace app {

// Plays the game by a script file, with taps, pauses and prepared answers:
// [{"frame": 60, "tap": "Menu/Play"}, {"frame": 90, "pause": 120},
//  {"phone": "billing/buy", "answer": "PaymentDeclined"},
//  {"service": "clans", "call": "clan/create", "answer": {"error_code": 9}, "times": 2}]
class PlayScript {
public:
    PlayScript(engine::App& app, const std::filesystem::path& file);
    ~PlayScript();

private:
    struct Line;

    void Play(const Line& line);
    void Pause(float seconds);

    std::vector<Line> lines;
    std::size_t next = 0;
    engine::Finger finger;
    bool pressed = false;
    // Seconds that the script's pauses have taken so far. Shared, because the clocks read it until the game ends.
    const std::shared_ptr<double> away;
    engine::Subscription eachFrame;
};

}  // namespace app
