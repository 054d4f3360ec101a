#pragma once

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "engine/widgets/BoundEvent.h"

namespace framework {

// Slides an element in from the upper edge and out again, also while the game is paused.
class NotificationAnimator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override { DisableCanvas(); }
    void OnEnable() override;
    void OnDisable() override { DisableCanvas(); }

    bool Animating() const { return animating; }
    void Animate();  // does nothing while the element is moving or visible
    void FinishAnimateForced();

    engine::BoundEvent<> onShow;
    engine::Event<> onHide;

private:
    engine::Task<> ComeAndGo();
    engine::Task<> Go(float seconds);
    void MoveTo(engine::Vec2 place);
    void DisableCanvas();

    bool animating = false;
};

}  // namespace framework
