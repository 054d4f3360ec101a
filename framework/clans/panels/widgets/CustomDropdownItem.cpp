/*
 * Shows one option of a list as a radio button or a box, and reports taps by the option's id. A
 * tap doesn't change the mark; that is left to SetButtonActive.
 */
#include "framework/clans/panels/widgets/CustomDropdownItem.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"

namespace framework {

void CustomDropdownItem::Describe(engine::Archive& archive) {
    archive.Needs("Title", optionText).Needs("Radio", radioButtonObject).Needs("Box", boxButtonObject);
    archive.Needs("Radio/On", radioOn).Needs("Box/On", boxOn);
}

void CustomDropdownItem::OnCreate() {
    // The id is read at the tap, so this one connection stays right after SetData gives the item
    // another id.
    Owner()->Get<engine::Button>()->onClick.Connect(this, [this] { OnClicked.Raise(id); });
}

void CustomDropdownItem::SetData(const std::string& text, bool radioButton, int next) {
    optionText->text = text;
    id = next;
    radioButtonObject->SetActive(radioButton);
    boxButtonObject->SetActive(!radioButton);
}

void CustomDropdownItem::SetButtonActive(bool active) {
    // Both marks are set, whichever kind is in use; the other one lies under a hidden parent.
    radioOn->SetActive(active);
    boxOn->SetActive(active);
}

}  // namespace framework
