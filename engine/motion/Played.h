#pragma once

#include <functional>
#include <string>

namespace engine {

// A clip that a skeleton plays, or will play next.
class Played {
public:
    std::string clip;
    bool loop = false;
    float timeScale = 1;  // times the skeleton's
    float time = 0;       // in the present round
    std::function<void(const std::string&)> onEvent;
    std::function<void()> onComplete;  // at the end of every round
};

}  // namespace engine
