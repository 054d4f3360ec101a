#pragma once

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace framework {

// Lets something slide in at the upper edge, stay for two seconds and slide away, also while the game is paused.
class NotificationAnimator : public engine::Component {
public:
    void OnCreate() override { DisableCanvas(); }
    void OnEnable() override;
    void OnDisable() override { DisableCanvas(); }

    bool Animating() const { return animating; }
    void Animate();  // nothing while it is on its way
    void FinishAnimateForced();

    engine::Event<> onHide;  // it has gone

private:
    engine::Task<> ComeAndGo();
    engine::Task<> Go(float seconds);
    void MoveTo(engine::Vec2 place);
    void DisableCanvas();

    bool animating = false;
};

}  // namespace framework
