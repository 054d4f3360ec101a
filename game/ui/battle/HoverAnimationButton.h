#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"
#include "engine/tweens/Tween.h"

namespace game {

// Makes a button shrink while it is pressed and spring back afterwards.
class HoverAnimationButton : public engine::Component, public engine::PressHandler, public engine::ClickHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnDisable() override;
    void OnPress(engine::PointerEvent& event) override;
    void OnRelease(engine::PointerEvent& event) override { Cancel(); }
    void OnClick(engine::PointerEvent& event) override { onClick.Raise(); }

    void Cancel();
    engine::Event<> onClick, onAnimationStart, onAnimationEnd;

private:
    engine::Ref<engine::Object> rect;  // the object that shrinks; null: the component's own object
    bool canselAnimation = false;      // true: a press interrupts an animation that is still running
    float scaleDown = 0.9f, scaleUp = 1.05f;
    bool isPlay = false;
    engine::Tween animation;
};

}  // namespace game
