#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Put it beside an Image: the ring shrinks while it fades in, again and again.
class CircleAnimator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    float startScale = 1, startAlpha = 0, finishScale = 0.4f, finishAlpha = 1;
    float animTime = 2, startDelay = 0;  // seconds; only the first ring is delayed
};

}  // namespace framework
