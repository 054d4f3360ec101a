#pragma once

#include <filesystem>
#include <string>

#include "app/Duel.h"
#include "engine/core/AppOptions.h"

namespace engine {
class CommandLine;
}

namespace app {

// What the command line asks for.
struct PlayOptions {
    void AddTo(engine::CommandLine& line);

    engine::AppOptions run;
    int frames = 0;                  // after which it ends; 0: when the player ends it
    int width = 1334, height = 750;  // of the window
    std::string language, services;  // services: HOST:PORT; none: they work in this process
    std::filesystem::path script, secrets, picture, gallery;
    DuelOptions duel;
    int battle = 0;       // of the campaign, to be watched; 0: the player begins in his castle
    bool lessons = true;  // for new players
    bool pack = false;
};

int Play(const PlayOptions& options);  // until the player has enough; gives the program's exit code

}  // namespace app
