/*
 * Switches a flag on and off by click or call, and lets toggles of one group exclude each other. A
 * toggle enters its group's list in OnEnable, and SetOn walks that list to turn the others off
 * before it raises its own event.
 */
#include "engine/widgets/Toggle.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/canvas/Graphic.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/ToggleGroup.h"

namespace engine {

void ToggleGroup::Describe(Archive& archive) { archive("allowNone", allowNone); }

void Toggle::Colors::Describe(Archive& archive) { archive("graphic", graphic)("off", off)("on", on); }

void Toggle::Describe(Archive& archive) {
    Selectable::Describe(archive);
    archive("isOn", isOn)("mark", mark)("group", group)("colors", colors)("onChanged", onChanged);
    archive.Action("SetOn", &Toggle::TurnOn);
}

void Toggle::OnEnable() {
    Selectable::OnEnable();
    if (const Object* above = Owner()->Parent(); !group && above)
        group = above->Get<ToggleGroup>();
    if (group) {
        // Removes destroyed toggles and this one's earlier entry, so that enabling it again does
        // not list it twice.
        std::erase_if(group->toggles, [&](const Ref<Toggle>& toggle) { return !toggle || toggle == this; });
        group->toggles.emplace_back(this);
        // If another toggle of the group is already on, the one enabled later gives way.
        if (isOn && !IsAlone())
            SetOn(false);
    }
    ShowValue();
}

// Needs a group, which both callers check first. Entries remain after a toggle moves to another
// group, hence the comparison of groups.
bool Toggle::IsAlone() const {
    return std::none_of(group->toggles.begin(), group->toggles.end(), [&](const Ref<Toggle>& toggle) {
        return toggle && toggle != this && toggle->group == group && toggle->isOn;
    });
}

void Toggle::SetOn(bool on, bool notify) {
    if (on == isOn)
        return;
    isOn = on;
    if (on && group) {
        // Listeners run inside this loop and may enable toggles, which changes the group's list,
        // so it walks a copy.
        const std::vector<Ref<Toggle>> others = group->toggles;
        for (const Ref<Toggle>& other : others)
            if (other && other != this && other->group == group)
                other->SetOn(false, notify);
    }
    ShowValue();
    if (notify)
        onChanged.Raise(on);
}

void Toggle::ShowValue() const {
    if (mark)
        mark->tint.a = isOn ? 1 : 0;
    for (const Colors& changed : colors)
        if (changed.graphic)
            changed.graphic->color = isOn ? changed.on : changed.off;
}

void Toggle::OnClick(PointerEvent& event) {
    const bool last = isOn && group && !group->allowNone && IsAlone();
    if (!CanBeUsed())
        return;
    if (last)
        onAgain.Raise();
    else
        SetOn(!isOn);
}

}  // namespace engine
