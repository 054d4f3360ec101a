/*
 * Runs a question with two pages. Accepting on the first page answers at once, while declining
 * only turns to the second, where the player confirms or goes back. Either answer passes one of
 * the alert's handlers to Answer().
 */
#include "framework/save/alerts/SaveRestoreAlertController.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"

namespace framework {

using engine::CanvasGroup;

void SaveRestoreAlertController::Describe(engine::Archive& archive) {
    archive.Needs("Start", startGroup).Needs("Confirm", confirmGroup);
    archive.Needs("Start/Yes", restoreButton).Needs("Start/No", noThanksButton);
    archive.Needs("Confirm/Yes", startOverButton).Needs("Confirm/No", cancelButton);
}

void SaveRestoreAlertController::OnStart() {
    restoreButton->onClick.Connect(this, [this] { Answer(Shown().AcceptHandler); });
    startOverButton->onClick.Connect(this, [this] { Answer(Shown().CancelHandler); });
    noThanksButton->onClick.Connect(this, [this] { ShowPage(*confirmGroup, *startGroup); });
    cancelButton->onClick.Connect(this, [this] { ShowPage(*startGroup, *confirmGroup); });
}

void SaveRestoreAlertController::ShowPage(CanvasGroup& page, CanvasGroup& other) {
    constexpr float fadeTime = 0.2f;
    for (CanvasGroup* group : {&page, &other}) {
        const bool isShown = group == &page;
        // A fade may still be running after a quick change of mind, and would pull at the same
        // alpha as the new one.
        engine::StopTweens(group);
        engine::Animate(group, &CanvasGroup::alpha, isShown ? 1 : 0, fadeTime).RealTime();
        // Set at once and not after the fade, so the page that is fading out takes no more
        // touches.
        group->interactable = group->blocksTouches = isShown;
    }
}

}  // namespace framework
