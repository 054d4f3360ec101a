#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace framework {

// Decides once, by the screen's shape, whether width or height rules how large interfaces are.
class ScalePreferences : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    float switchRatio = 0.56f;   // height / width of the screens between the two
    bool simpleCompare = false;  // with the shape of `pref` instead
    engine::Vec2 pref;
    float lessMatchValue = 0, greaterMatchValue = 1;  // for higher and for wider screens

    static float MatchWidthOrHeight();  // 0 before any has woken
};

// Hands that decision to the scalers beside it, and goes.
class ScaleSetup : public engine::Component {
public:
    void OnCreate() override;
};

}  // namespace framework
