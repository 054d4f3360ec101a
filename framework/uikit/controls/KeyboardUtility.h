#pragma once

#include "engine/objects/Component.h"
#include "framework/uikit/controls/UiEvents.h"

namespace framework {

// Knows how much of the screen the phone's keyboard covers. The first KeyboardUtility stays in all scenes; later ones
// destroy themselves.
class KeyboardUtility : public engine::Component {
public:
    void OnStart() override;

    static float HeightRatio();  // the keyboard's share of the screen's height; 0: no keyboard
    static FloatEvent* OnKeyboardHeightRatioChanged();

private:
    static KeyboardUtility* Instance();

    FloatEvent onKeyboardHeightRatioChanged;
};

}  // namespace framework
