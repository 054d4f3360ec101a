#pragma once

#include "engine/objects/Component.h"

namespace game {

// Put it beside an Image, so that an animation can fade the image by changing `alpha`.
class FadeImageThroughAnimator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    float alpha = 0;

private:
    float lastAlpha = -1;
};

}  // namespace game
