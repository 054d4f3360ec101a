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

// Plays by itself what a file says:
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

    std::vector<Line> lines;  // by frame
    std::size_t next = 0;
    engine::Finger finger;
    bool pressed = false;
    const std::shared_ptr<double> away;  // seconds in the background so far; the clocks read it to the end
    engine::Subscription eachFrame;
};

}  // namespace app
