#pragma once

#include <string>

namespace engine {

class Archive;

struct Language {
    void Describe(Archive& archive);

    std::string name, code;  // "German", "de"
    std::string appName;     // the name of the game in this language
    bool enabled = true;     // true: players can choose the language
};

}  // namespace engine
