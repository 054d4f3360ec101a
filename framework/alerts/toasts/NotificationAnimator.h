#pragma once

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "engine/widgets/BoundEvent.h"

namespace framework {

// Lets something slide in at the upper edge, stay for two seconds and slide away, also while the game is paused.
class NotificationAnimator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override { DisableCanvas(); }
    void OnEnable() override;
    void OnDisable() override { DisableCanvas(); }

    bool Animating() const { return animating; }
    void Animate();  // nothing while it is on its way
    void FinishAnimateForced();

    engine::BoundEvent<> onShow;
    engine::Event<> onHide;  // it has gone

private:
    engine::Task<> ComeAndGo();
    engine::Task<> Go(float seconds);
    void MoveTo(engine::Vec2 place);
    void DisableCanvas();

    bool animating = false;
};

}  // namespace framework
