/*
 * Draws one button of the clan actions in three looks: normal, locked, or locked with a time in
 * place of the label. SetView resets the parts that differ between the looks, and
 * SetLockedTimeView builds on it, so the looks can follow each other in any order.
 */
#include "framework/clans/screens/profile/ProfileClanActionButtonController.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"

namespace framework {

void ProfileClanActionButtonController::Describe(engine::Archive& archive) {
    archive.Needs("Icon", icon).Needs("Title", label).Needs("Time", timerText).Needs("Shadow", shadow);
    archive.Needs("Normal", normalBackground).Needs("Locked", lockedBackground);
    archive("normalColor", normalColor)("lockedColor", lockedColor);
}

void ProfileClanActionButtonController::OnCreate() {
    engine::Beside<engine::Button>(*this).onClick.Connect(this, [this] { OnButtonClicked.Raise(); });
}

void ProfileClanActionButtonController::SetView(bool locked) {
    engine::Beside<engine::Button>(*this).SetInteractable(!locked);
    icon->color = label->color = locked ? lockedColor : normalColor;
    shadow->SetActive(!locked);
    normalBackground->SetActive(!locked);
    lockedBackground->SetActive(locked);
    // Undoes what SetLockedTimeView may have done earlier, when the time took the label's place.
    label->Owner()->SetActive(true);
    timerText->Owner()->SetActive(false);
}

void ProfileClanActionButtonController::SetLockedTimeView(const std::string& time) {
    // Must be first: SetView shows the label and hides the time, so a later call would undo the
    // two lines below.
    SetView(true);
    label->Owner()->SetActive(false);
    timerText->Owner()->SetActive(true);
    timerText->text = time;
}

}  // namespace framework
