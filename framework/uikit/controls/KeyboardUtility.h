#pragma once

#include "engine/objects/Component.h"
#include "framework/uikit/controls/UiEvents.h"

namespace framework {

// How much of the screen the phone's keyboard covers, so that screens can lift what it would hide. One lives through
// all scenes; others that come go again.
class KeyboardUtility : public engine::Component {
public:
    void OnStart() override;

    static float HeightRatio();                         // of the screen's height; 0: no keyboard
    static FloatEvent* OnKeyboardHeightRatioChanged();  // none before the first has started

private:
    static KeyboardUtility* Instance();

    FloatEvent onKeyboardHeightRatioChanged;
};

}  // namespace framework
