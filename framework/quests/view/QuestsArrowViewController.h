#pragma once

#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"
#include "engine/tweens/Tween.h"

namespace engine {
class Button;
class CanvasGroup;
}  // namespace engine

namespace framework {

// Slides a panel up over a list and down again. The player can tap its arrow or drag it, and it can open by itself for
// a moment. When the panel is closed, only its arrow is visible.
class QuestsArrowViewController : public engine::Component, public engine::DragHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    float animationTime = 1, waitTime = 3;  // seconds
    engine::Ease::Kind animationEase = engine::Ease::OutQuart;

    void ResetAnimation();                   // closes the panel without an animation
    void StartShowAnimation(bool isToStay);  // false: it closes again after waitTime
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
    float Dragged(const engine::PointerEvent& event) const;  // how far the finger has moved up, in canvas units

    engine::Ref<engine::Button> actionButton;
    engine::Ref<engine::Object> upArrowContainer, downArrowContainer;
    engine::Ref<engine::CanvasGroup> contentFade;
    engine::Tween moving, hiding;
    bool chestRectOpened = false;
    float share = 0, dragStart = 0;
};

}  // namespace framework
