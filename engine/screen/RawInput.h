#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/base/Numbers.h"

namespace engine {

struct RawInput {
    enum class Kind {
        Press,
        Move,
        Release,
        Cancel,  // the system ended the touch, not the player
        Hover,
        Wheel,    // `position` is the mouse's; `wheel` counts the notches that the wheel was turned
        KeyDown,  // `text` is the key's name: "Enter", "Back", "Left", "a"
        Text,
        FocusLost
    };

    Kind kind = Kind::Press;
    int pointer = 0;  // number of the finger; -1: the mouse
    Vec2 position;    // pixels from the lower left corner, y up
    Vec2 wheel;
    std::string text;
    bool control = false, shift = false;
};

// The window adds the input here, and so do tests. The game reads it once a frame, in the Input phase.
class InputQueue {
public:
    static InputQueue& Get();

    void Add(RawInput input) { waiting.push_back(std::move(input)); }
    std::vector<RawInput> Take() { return std::exchange(waiting, {}); }

private:
    std::vector<RawInput> waiting;
};

}  // namespace engine
