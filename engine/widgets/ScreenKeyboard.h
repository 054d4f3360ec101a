#pragma once

#include <optional>

#include "engine/base/Event.h"

namespace engine {

// The phone's keyboard on the screen; a desktop has none. The phone, or a test, writes the fields.
class ScreenKeyboard {
public:
    struct Manner {
        bool corrects = false;  // offers words and mends them
        bool onlyDigits = false;
        bool hidesBox = false;  // the phone's own line above it
    };

    static ScreenKeyboard& Get();
    ScreenKeyboard();

    bool supported = false, visible = false;
    float height = 0;  // pixels

    std::optional<Manner> wanted;  // what the field being edited asks for, and the phone shows; none: no keyboard

    void Open(Manner manner);
    void Close();

    Event<float> onHeightRatio;  // height / screen height, only when it changes

private:
    void Report();

    float reported = 0;
    Subscription everyFrame;
};

}  // namespace engine
