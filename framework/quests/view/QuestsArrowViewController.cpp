#include "framework/quests/view/QuestsArrowViewController.h"

#include <algorithm>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/touch/PointerEvent.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"

namespace framework {

void QuestsArrowViewController::Describe(engine::Archive& archive) {
    archive("animationTime", animationTime)("waitTime", waitTime)("animationEase", animationEase);
    archive.Needs("Arrow", actionButton).Needs("Arrow/Up", upArrowContainer).Needs("Arrow/Down", downArrowContainer);
    archive.Needs("Content", contentFade);
}

void QuestsArrowViewController::OnCreate() {
    actionButton->onClick.Connect(this, [this] {
        Stop();
        Slide(!chestRectOpened);
    });
    ResetAnimation();
}

void QuestsArrowViewController::Stop() {
    moving.Stop();
    hiding.Stop();
}

void QuestsArrowViewController::MoveTo(float to) {
    share = to;
    engine::UiRect& rect = *engine::UiRect::Of(*Owner());
    rect.position.y = rect.Size().y * share;
    contentFade->alpha = share;
    contentFade->blocksTouches = chestRectOpened;
    upArrowContainer->SetActive(!chestRectOpened);
    downArrowContainer->SetActive(chestRectOpened);
}

void QuestsArrowViewController::ResetAnimation() {
    Stop();
    chestRectOpened = false;
    MoveTo(0);
}

void QuestsArrowViewController::Slide(bool open) {
    chestRectOpened = open;
    moving.Stop();
    moving = engine::Animate(
                 this, animationTime,
                 [this, from = share](float step) { MoveTo(engine::Mix(from, chestRectOpened ? 1.0f : 0.0f, step)); })
                 .With(animationEase)
                 .RealTime();
}

void QuestsArrowViewController::StartShowAnimation(bool isToStay) {
    if (!chestRectOpened) {
        Stop();
        Slide(true);
        if (!isToStay)
            StartHideAnimationWithDelay();
    } else if (isToStay) {
        hiding.Stop();
    }
}

void QuestsArrowViewController::StartHideAnimation() {
    if (!chestRectOpened)
        return;
    Stop();
    Slide(false);
}

void QuestsArrowViewController::StartHideAnimationWithDelay() {
    if (!chestRectOpened)
        return;
    hiding.Stop();
    hiding = engine::Later(this, animationTime + waitTime, [this] { Slide(false); }).RealTime();
}

float QuestsArrowViewController::Dragged(const engine::PointerEvent& event) const {
    const engine::Ref<engine::Canvas> canvas = engine::Canvas::Above(*Owner());
    return canvas ? (event.position.y - event.pressPosition.y) / canvas->Scale() : 0;
}

void QuestsArrowViewController::OnBeginDrag(engine::PointerEvent&) {
    Stop();
    dragStart = share;
}

void QuestsArrowViewController::OnDrag(engine::PointerEvent& event) {
    MoveTo(std::clamp(dragStart + Dragged(event) / engine::UiRect::Of(*Owner())->Size().y, 0.0f, 1.0f));
}

void QuestsArrowViewController::OnEndDrag(engine::PointerEvent& event) { Slide(Dragged(event) > 0); }

}  // namespace framework
