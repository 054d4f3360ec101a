#pragma once

#include <filesystem>
#include <functional>
#include <string>

#include "engine/core/AppOptions.h"

namespace engine {
class CommandLine;
}

namespace app {

// What the command line asks for.
struct PlayOptions {
    void AddTo(engine::CommandLine& line);
    void PlayHeadless();  // no window and no sound, as fast as it goes

    engine::AppOptions run;
    int frames = 0;                              // after which it ends; 0: when the player ends it
    int width = 1334, height = 750;              // of the window
    std::string language, services, invitation;  // services: HOST:PORT; none: they work in this process
    std::filesystem::path script, secrets, picture;
    int battle = 0;       // of the campaign, to be watched; 0: the player begins in his castle
    bool lessons = true;  // for new players
    // What a program does with the game in place of a player: called once all is ready, ahead of the first scene. It
    // may end the run.
    std::function<void()> begin;
};

int Play(const PlayOptions& options);  // until the player has enough; gives the program's exit code

}  // namespace app
