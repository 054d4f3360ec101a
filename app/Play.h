#pragma once

#include <filesystem>
#include <functional>
#include <string>

#include "engine/core/AppOptions.h"

namespace engine {
class CommandLine;
}

namespace app {

struct PlayOptions {
    void AddTo(engine::CommandLine& line);
    void PlayHeadless();  // sets the options that --headless stands for

    engine::AppOptions run;
    int frames = 0;  // number of frames after which the game quits; 0: no limit
    int width = 1334, height = 750;
    std::string language, services, invitation;  // services: HOST:PORT; empty: they run in this process
    std::filesystem::path script, secrets, picture;
    // The campaign's castle for which the computer plays a battle; the first is 1. 0: an ordinary game.
    int battle = 0;
    bool lessons = true;
    // Called before the first scene, for example to start a tool that controls the game. It may end the run.
    std::function<void()> begin;
};

int Play(const PlayOptions& options);

}  // namespace app
