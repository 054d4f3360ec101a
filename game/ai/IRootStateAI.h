#pragma once

namespace game {

// What the states and conditions of one machine know together. Each kind of machine has its own.
class IRootStateAI {
public:
    virtual ~IRootStateAI() = default;
};

}  // namespace game
