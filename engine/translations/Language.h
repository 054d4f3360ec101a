/*
 * Holds one language of a text source and whether players can choose it.
 */
#pragma once

#include <string>

namespace engine {

class Archive;

struct Language {
    void Describe(Archive& archive);

    std::string name, code;  // "German", "de"
    std::string appName;
    bool enabled = true;
};

}  // namespace engine
