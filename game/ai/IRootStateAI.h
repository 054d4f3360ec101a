/*
 * Gives AI state machines a common base for their shared memory.
 */
#pragma once

namespace game {

class IRootStateAI {
public:
    virtual ~IRootStateAI() = default;
};

}  // namespace game
