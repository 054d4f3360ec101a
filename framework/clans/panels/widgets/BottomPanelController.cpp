/*
 * Slides a panel in from below and out again, fading it along the way. OpenPanel and ClosePanel
 * flip panelIsOpen and start Slide, which calls MoveTo for each step. The object stays active
 * until the closing slide is done.
 */
#include "framework/clans/panels/widgets/BottomPanelController.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"

namespace framework {

void BottomPanelController::Describe(engine::Archive& archive) {
    archive("panelRoot", panelRoot)("layoutElement", layoutElement)("closeButtons", closeButtons);
    archive("closedHeight", closedHeight)("openedHeight", openedHeight)("transitionTime", transitionTime);
    archive.Finds("Shade", backgroundCanvasGroup).Needs("Panel", contentCanvasGroup).Needs("Panel", panelContent);
}

void BottomPanelController::OnCreate() {
    // The open position must be noted before MoveTo shifts the content, since MoveTo measures from
    // it.
    place = panelContent->position.y;
    MoveTo(0);
    for (const engine::Ref<engine::Button>& button : closeButtons)
        button->onClick.Connect(this, [this] { ClosePanel(); });
}

void BottomPanelController::OpenPanel(foundation::Block<> whenClosing) {
    // A second call while the panel is open does nothing, and its whenClosing is dropped.
    if (std::exchange(panelIsOpen, true))
        return;
    onClose = std::move(whenClosing);
    (panelRoot ? *panelRoot : *Owner()).SetActive(true);
    backKey = std::make_unique<BackKey>(*this, [this] { ClosePanel(); });
    Slide(true);
    PostOpenPanelRoutine();
}

void BottomPanelController::ClosePanel() {
    if (!std::exchange(panelIsOpen, false))
        return;
    backKey.reset();
    // The stored block is taken out before it runs, so it is called once per opening.
    std::exchange(onClose, {})();
    Slide(false);
    PostClosePanelRoutine();
}

void BottomPanelController::Slide(bool in) {
    // The new slide begins at the current share: a panel closed when 0.4 open goes from 0.4 to 0
    // without a jump. If the owner is inactive, the time is 0.
    engine::StopTweens(this);
    engine::Animate(this, Owner()->IsActive() ? transitionTime : 0,
                    [this, from = shown, to = in ? 1.0f : 0.0f](float share) { MoveTo(engine::Mix(from, to, share)); })
        .RealTime()
        .OnDone([this] { (panelRoot ? *panelRoot : *Owner()).SetActive(panelIsOpen); });
}

void BottomPanelController::MoveTo(float share) {
    shown = share;
    // With a height of 300 and place 0, a share of 0.25 gives y = -225, and a share of 1 gives 0.
    panelContent->position.y = place - panelContent->Size().y * (1 - share);
    contentCanvasGroup->alpha = share;
    if (backgroundCanvasGroup)
        backgroundCanvasGroup->alpha = share;
    if (layoutElement)
        layoutElement->preferredHeight = engine::Mix(closedHeight, openedHeight, share);
}

}  // namespace framework
