/*
 * Creates the entries of a dropdown from templates and opens and closes its list with a fade.
 * While the list is open, a BackKey exists and the blocker is active, and either of them can close
 * it. Both directions end in Fade, which sets animationInProcess until its tween is done; calls to
 * open or close are ignored in that time.
 */
#include "framework/clans/panels/widgets/UniversalCustomDropdownSettings.h"

#include "engine/base/Archive.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/clans/panels/widgets/CustomDropdownItem.h"

namespace framework {

void UniversalCustomDropdownSettings::Describe(engine::Archive& archive) {
    archive("button", dropdownButton).Needs("Blocker", blockerButton).Needs("Arrow", icon);
    archive.Needs("Holder", containerRoot).Needs("List", container);
    archive.Needs("List/Item", dropdownItem).Needs("List/Divider", divider);
    archive("openedStateColor", openedStateColor)("closedStateColor", closedStateColor);
    archive("animationTime", animationTime)("easeType", easeType);
}

void UniversalCustomDropdownSettings::OnCreate() {
    if (!dropdownButton)
        dropdownButton = Owner()->Get<engine::Button>();
    blockerButton->onClick.Connect(this, &UniversalCustomDropdownSettings::CloseDropDown);
}

// The caller gets a reference to connect its events; the item itself sits under container. Items
// appear in the order of the calls, so dividers must be added between them.
CustomDropdownItem& UniversalCustomDropdownSettings::AddItem(int id, const std::string& text, bool radioButton) {
    CustomDropdownItem* item = engine::Instantiate(dropdownItem.Get(), container.Get());
    item->SetData(text, radioButton, id);
    item->Owner()->SetActive(true);
    return *item;
}

void UniversalCustomDropdownSettings::AddDivider() {
    engine::Instantiate(divider.Get(), container.Get())->SetActive(true);
}

void UniversalCustomDropdownSettings::ShowDropDown() {
    // backKey also serves as the mark that the list is open, so a second call changes nothing.
    if (animationInProcess || backKey)
        return;
    backKey = std::make_unique<BackKey>(*this, [this] { CloseDropDown(); });
    container->SetActive(true);
    blockerButton->Owner()->SetActive(true);
    container->SetParent(blockerButton->Owner());  // the list must be above everything that the blocker covers
    Fade(true);
}

void UniversalCustomDropdownSettings::CloseDropDown() {
    if (animationInProcess || !backKey)
        return;
    // From here on the list counts as closed, but animationInProcess still prevents it from being
    // opened until the fade is over.
    backKey.reset();
    Fade(false);
}

void UniversalCustomDropdownSettings::Fade(bool in) {
    animationInProcess = true;
    icon->color = in ? openedStateColor : closedStateColor;
    auto* group = container->Get<engine::CanvasGroup>();
    // The opacity is set to the starting value first, so the fade doesn't depend on what the group
    // had before.
    group->alpha = in ? 0 : 1;
    engine::Animate(group, &engine::CanvasGroup::alpha, in ? 1 : 0, animationTime)
        .With(easeType)
        .RealTime()
        .BoundTo(this)
        .OnDone([this, in] {
            // Cleared in both directions, or the dropdown would ignore all later calls.
            animationInProcess = false;
            if (in)
                return;
            container->SetActive(false);
            // The list goes back to its holder after the fade, because until then it has to stay
            // above the blocker. The blocker is switched off last, when the list is no longer its
            // child.
            container->SetParent(containerRoot.Get());
            blockerButton->Owner()->SetActive(false);
        });
}

}  // namespace framework
