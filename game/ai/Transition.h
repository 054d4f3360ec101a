#pragma once

#include <functional>
#include <string>

namespace game {

class Transition {
public:
    static constexpr int alwaysFirst = -1;

    int Weight = 0;            // transitions with a higher weight are tried first, except alwaysFirst
    std::string IdTransition;  // the name of the next state
    std::function<bool()> Condition;
    bool CheckCondition() const;
};

}  // namespace game
