#pragma once

#include "engine/base/Ease.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class UiRect;
}

namespace framework {

class ButtonShineAnimationController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override { CancelAnimations(); }

    engine::Ref<engine::UiRect> glareRect;
    // In seconds. time: how long the glare takes; delay: the pause before it.
    float glareOffsetX = 254, time = 0.5f, delay = 3;
    engine::Ease::Kind ease = engine::Ease::OutQuad;

    void CancelAnimations();

private:
    engine::Task<> Shine();

    engine::Vec2 glarePlace;
    bool started = false;
};

}  // namespace framework
