/*
 * Shows a short hint about a switch that has been turned on or off: it fades in, waits, fades out
 * and is then deactivated.
 */
#include "framework/clans/panels/widgets/HintController.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/tweens/Animate.h"

namespace framework {

using engine::CanvasGroup;

void HintController::Describe(engine::Archive& archive) {
    archive.Needs("Hint", hintRoot).Needs("Hint/Title", hintText)("inverseHint", inverseHint);
    archive("easeType", easeType)("animationTime", animationTime)("delayTime", delayTime);
}

void HintController::ShowHint(bool status, const std::string& enabledKey, const std::string& disabledKey) {
    // With inverseHint and status both true, the comparison is false and disabledKey is used.
    hintText->text = engine::TextTable::Get().Find(status != inverseHint ? enabledKey : disabledKey);
    // Without this, the fade-out of an earlier hint could go on and hide the new one too early.
    engine::StopTweens(hintRoot.Get());
    hintRoot->Owner()->SetActive(true);
    hintRoot->alpha = 0;
    engine::Animate(hintRoot.Get(), &CanvasGroup::alpha, 1, animationTime).With(easeType).RealTime();
    // Set up together with the fade-in and held back by delayTime; the object is switched off only
    // when this second tween ends.
    engine::Animate(hintRoot.Get(), &CanvasGroup::alpha, 0, animationTime)
        .With(easeType)
        .After(delayTime)
        .RealTime()
        .OnDone([hint = hintRoot->Owner()] { hint->SetActive(false); });
}

}  // namespace framework
