#pragma once

#include "engine/objects/Component.h"
#include "engine/tweens/Sequence.h"

namespace engine {
class CanvasGroup;
}

namespace framework {

struct AnimationSettings {
    float appearTime = 0, appearPause = 0;
    engine::Vec3 startOffsetPos;  // the place to which the piece bursts before it flies
    float waitNextPauseTime = 0, disappearTime = 0;

    float HalfAppearTime() const { return appearTime * 0.5f; }
    float AlphaDisappearTime() const { return disappearTime * 0.05f; }
};

// All positions are relative to the piece's parent.
class DropItemView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    engine::Ref<engine::CanvasGroup> canvasGroup;

    virtual engine::Sequence MoveAnimationSequence(const AnimationSettings& settings, float waitDelta,
                                                   engine::Vec3 receiverPos);
    virtual engine::Sequence ScaleAnimationSequence(const AnimationSettings& settings);
    virtual engine::Sequence AlphaAnimationSequence(const AnimationSettings& settings);
};

}  // namespace framework
