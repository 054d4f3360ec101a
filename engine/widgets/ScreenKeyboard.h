#pragma once

#include "engine/base/Event.h"

namespace engine {

// The phone's keyboard on the screen; a desktop has none. The phone, or a test, writes the fields.
class ScreenKeyboard {
public:
    static ScreenKeyboard& Get();
    ScreenKeyboard();

    bool supported = false, visible = false;
    float height = 0;  // pixels

    void Open();  // a field is being edited
    void Close();

    Event<float> onHeightRatio;  // height / screen height, only when it changes

private:
    void Report();

    float reported = 0;
    Subscription everyFrame;
};

}  // namespace engine
