#pragma once

#include <functional>
#include <string>

namespace game {

// A way from one state to another.
class Transition {
public:
    static constexpr int alwaysFirst = -1;

    int Weight = 0;            // the highest is tried first
    std::string IdTransition;  // the state to which it leads
    std::function<bool()> Condition;
    bool CheckCondition() const;  // is it open now?
};

}  // namespace game
