#pragma once

#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"
#include "engine/tweens/Tween.h"

namespace engine {
class Button;
class CanvasGroup;
}  // namespace engine

namespace framework {

// Slides a panel up over a list and down again: by its arrow, by a finger, or for a moment by itself. Closed, only what
// hangs over its upper edge can be seen.
class QuestsArrowViewController : public engine::Component, public engine::DragHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    float animationTime = 1, waitTime = 3;  // seconds
    engine::Ease::Kind animationEase = engine::Ease::OutQuart;

    void ResetAnimation();                   // closed, at once
    void StartShowAnimation(bool isToStay);  // else for a moment
    void StartHideAnimation();
    void StartHideAnimationWithDelay();
    bool IsOpen() const { return chestRectOpened; }

    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;

private:
    void Slide(bool open);
    void Stop();
    void MoveTo(float share);                                // 0: closed, 1: open
    float Dragged(const engine::PointerEvent& event) const;  // upwards, in canvas units

    engine::Ref<engine::Button> actionButton;
    engine::Ref<engine::Object> upArrowContainer, downArrowContainer;
    engine::Ref<engine::CanvasGroup> contentFade;
    engine::Tween moving, hiding;
    bool chestRectOpened = false;
    float share = 0, dragStart = 0;
};

}  // namespace framework
