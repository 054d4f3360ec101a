#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace framework {

// Decides once, from the screen's shape, whether the width or the height determines the size of interfaces.
class ScalePreferences : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    float switchRatio = 0.56f;   // screens with a larger height / width get lessMatchValue, others greaterMatchValue
    bool simpleCompare = false;  // true: compares with the shape of `pref` instead of switchRatio
    engine::Vec2 pref;
    float lessMatchValue = 0, greaterMatchValue = 1;  // 0: the width decides; 1: the height decides

    static float MatchWidthOrHeight();
};

class ScaleSetup : public engine::Component {
public:
    void OnCreate() override;
};

}  // namespace framework
