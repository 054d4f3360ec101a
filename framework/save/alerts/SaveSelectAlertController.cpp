/*
 * Lets the player choose between the castle on the device and the one in the cloud. A tap on an
 * item passes it to Select(), which makes room for the buttons; the cancel button passes null and
 * restores the first state. The continue button only sets isAnswered and hides the alert. The
 * choice then waits in `selected` until OnDestroy() runs the matching handler.
 */
#include "framework/save/alerts/SaveSelectAlertController.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/uikit/Appear.h"

namespace framework {

using engine::CanvasGroup;
using engine::UiRect;

namespace {
constexpr float moveTime = 0.2f;
}

void SaveSelectAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Device", inDevice).Needs("Cloud", onCloud).Needs("Yes", continueButton).Needs("No", cancelButton);
    archive.Needs("Text", titleGroup).Needs("Buttons", buttonsGroup).Needs("Items", itemsRoot);
    archive("itemsRootStartPos", itemsRootStartPos)("itemsRootAfterPos", itemsRootAfterPos);
}

void SaveSelectAlertController::OnStart() {
    inDevice->Show(Shown().LocalSaveTime);
    onCloud->Show(Shown().CloudSaveTime);
    inDevice->Tell(Shown().Local.Player, Shown().Local.Played);
    onCloud->Tell(Shown().Cloud.Player, Shown().Cloud.Played);
    buttonsGroup->Owner()->SetActive(false);
    for (SaveItem* item : {inDevice.Get(), onCloud.Get()}) {
        item->Show(SaveItem::Look::Idle);
        item->face->onClick.Connect(this, [this, item] {
            // While one item is selected, taps on both are ignored, so the player has to cancel
            // before choosing the other.
            if (!selected)
                Select(item);
        });
    }
    cancelButton->onClick.Connect(this, [this] { Select(nullptr); });
    continueButton->onClick.Connect(this, [this] {
        if (!selected)  // the player has gone back, and the button is fading out
            return;
        isAnswered = true;
        Hide();
    });
}

void SaveSelectAlertController::Select(SaveItem* item) {
    selected = item;
    for (SaveItem* each : {inDevice.Get(), onCloud.Get()})
        each->Show(!item ? SaveItem::Look::Idle : item == each ? SaveItem::Look::Selected : SaveItem::Look::Unselected);
    engine::Animate(titleGroup.Get(), &CanvasGroup::alpha, item ? 0 : 1, moveTime).RealTime();
    // Only the height changes. With the default positions the items move from -44 to 38 when one
    // is selected.
    const engine::Vec2 place{itemsRoot->position.x, item ? itemsRootAfterPos : itemsRootStartPos};
    engine::Animate(itemsRoot.Get(), &UiRect::position, place, moveTime).With(engine::Ease::InOutSine).RealTime();
    // The buttons wait 0.2 seconds, until the items have moved out of their place.
    if (item)
        engine::Later(buttonsGroup.Get(), moveTime, [this] { Appear(*buttonsGroup->Owner(), moveTime); }).RealTime();
    else
        Disappear(*buttonsGroup->Owner(), moveTime);
}

void SaveSelectAlertController::OnDestroy() {
    // Copied before the base class cleans up, since Shown() may not be usable afterwards. Without
    // a confirmed choice the block stays empty.
    const foundation::Block<> answer = !isAnswered || !alert ? foundation::Block<>()
                                       : selected == onCloud ? Shown().CloudSelectedHandler
                                                             : Shown().LocalSelectedHandler;
    ClosableAlertController::OnDestroy();
    answer();
}

}  // namespace framework
