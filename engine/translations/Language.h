#pragma once

#include <string>

namespace engine {

class Archive;

struct Language {
    void Describe(Archive& archive);

    std::string name, code;  // "German", "de"
    std::string appName;     // the game's own name in it
    bool enabled = true;     // players can choose it
};

}  // namespace engine
