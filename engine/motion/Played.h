#pragma once

#include <functional>
#include <string>

namespace engine {

class Played {
public:
    std::string clip;
    bool loop = false;
    float timeScale = 1;  // is multiplied by the skeleton's timeScale
    float time = 0;       // position in the clip, in seconds
    std::function<void(const std::string&)> onEvent;
    std::function<void()> onComplete;  // called at the end of every round
};

}  // namespace engine
