#pragma once

#include "engine/objects/Component.h"

namespace game {

// Beside an image: an animation changes `alpha`, and the image fades with it.
class FadeImageThroughAnimator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    float alpha = 0;

private:
    float lastAlpha = -1;
};

}  // namespace game
