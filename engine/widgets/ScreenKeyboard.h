#pragma once

#include <optional>

#include "engine/base/Event.h"

namespace engine {

// The phone's on-screen keyboard; a desktop has none. The phone, or a test, writes `supported`, `visible` and `height`.
class ScreenKeyboard {
public:
    struct Manner {
        bool corrects = false;
        bool onlyDigits = false;
        bool hidesBox = false;  // hides the phone's own line above the keyboard
    };

    static ScreenKeyboard& Get();
    ScreenKeyboard();

    bool supported = false, visible = false;
    float height = 0;  // pixels

    // The keyboard that the edited field asks for and the phone shows; empty if no keyboard is needed.
    std::optional<Manner> wanted;

    void Open(Manner manner);
    void Close();

    Event<float> onHeightRatio;  // the keyboard's height / the screen's height; raised only when it changes

private:
    void Report();

    float reported = 0;
    Subscription everyFrame;
};

}  // namespace engine
