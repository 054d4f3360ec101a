#pragma once

namespace game {

// Data that the states and conditions of one machine share. Each kind of machine has its own class.
class IRootStateAI {
public:
    virtual ~IRootStateAI() = default;
};

}  // namespace game
