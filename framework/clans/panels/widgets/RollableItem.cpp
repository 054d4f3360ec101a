/*
 * Switches an item between a low and a full height. The two buttons go through SetRollup, which
 * records the state and calls the virtual RollDown or RollUp. Each of these stops the running
 * tweens, fades rolldownCanvas and animates the minHeight of layoutElement.
 */
#include "framework/clans/panels/widgets/RollableItem.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Extent.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"

namespace framework {

using engine::CanvasGroup;

void RollableItem::Describe(engine::Archive& archive) {
    archive("layoutElement", layoutElement)("unrolledHeight", unrolledHeight)("rollDownAlpha", rollDownAlpha);
    archive("switchButton", switchButton).Needs("Content", content);
    archive.Needs("RollDown", rolldownButton).Needs("RollDown", rolldownCanvas).Needs("RollUp", rollupButton);
}

void RollableItem::OnCreate() {
    if (!layoutElement)
        layoutElement = Owner()->Get<engine::LayoutItem>();
    rolldownButton->onClick.Connect(this, [this] { SetRollup(false, true); });
    rollupButton->onClick.Connect(this, [this] { SetRollup(true, true); });
}

void RollableItem::SetRollup(bool isRollup, bool force) {
    // Without force, a call for the present state doesn't start the animation again.
    if (isRolledUp == isRollup && !force)
        return;
    isRolledUp = isRollup;
    if (isRollup)
        RollUp();
    else
        RollDown();
}

void RollableItem::RollDown() {
    CancelTweenAnimations();
    // The button is switched off after the fade, as it would otherwise vanish at once.
    engine::Animate(rolldownCanvas.Get(), &CanvasGroup::alpha, rollDownAlpha, 0.1f).RealTime().OnDone([this] {
        rolldownButton->Owner()->SetActive(false);
        if (switchButton)
            rollupButton->Owner()->SetActive(true);
    });
    // The height is measured once, here; content that grows later doesn't change the target.
    Resize(engine::Wanted(*content, 1).preferred);
}

void RollableItem::RollUp() {
    // A fade left over from RollDown could otherwise finish later and hide the button that is
    // shown here.
    CancelTweenAnimations();
    rolldownButton->Owner()->SetActive(true);
    if (switchButton)
        rollupButton->Owner()->SetActive(false);
    // The fade begins halfway through the 0.3 second resize and ends 0.15 seconds after it. A
    // rollDownAlpha of 0 gives a final opacity of 1.
    engine::Animate(rolldownCanvas.Get(), &CanvasGroup::alpha, 1 - rollDownAlpha, 0.3f).After(0.15f).RealTime();
    Resize(unrolledHeight);
}

void RollableItem::CancelTweenAnimations() {
    engine::StopTweens(layoutElement.Get());
    engine::StopTweens(rolldownCanvas.Get());
}

void RollableItem::Resize(float height) {
    engine::Animate(layoutElement.Get(), &engine::LayoutItem::minHeight, height, 0.3f).RealTime();
}

}  // namespace framework
