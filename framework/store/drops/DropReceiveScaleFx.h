#pragma once

#include "engine/objects/Component.h"
#include "engine/tweens/Sequence.h"

namespace framework {
class DropItemReceiver;

// Belongs on the same object as the receiver.
class DropReceiveScaleFx : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Vec2 animScale{1.1f, 1.1f};
    float animTime = 0.2f;

private:
    void Pulse();

    engine::Vec2 startScale;
    engine::Tween currentSequence;
};

}  // namespace framework
