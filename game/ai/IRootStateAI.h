#pragma once

namespace game {

// Data that the states and conditions of one machine share.
class IRootStateAI {
public:
    virtual ~IRootStateAI() = default;
};

}  // namespace game
