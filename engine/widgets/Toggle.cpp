#include "engine/widgets/Toggle.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/canvas/Graphic.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/ToggleGroup.h"

namespace engine {

void ToggleGroup::Describe(Archive& archive) { archive("allowNone", allowNone); }

void Toggle::Describe(Archive& archive) {
    Selectable::Describe(archive);
    archive("isOn", isOn)("mark", mark)("group", group)("onChanged", onChanged);
    archive.Action("SetOn", &Toggle::TurnOn);
}

void Toggle::OnEnable() {
    Selectable::OnEnable();
    if (group) {
        std::erase_if(group->toggles, [&](const Ref<Toggle>& toggle) { return !toggle || toggle == this; });
        group->toggles.emplace_back(this);
        if (isOn && !IsAlone())
            SetOn(false);
    }
    ShowMark();
}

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
        const std::vector<Ref<Toggle>> others = group->toggles;
        for (const Ref<Toggle>& other : others)
            if (other && other != this && other->group == group)
                other->SetOn(false, notify);
    }
    ShowMark();
    if (notify)
        onChanged.Raise(on);
}

void Toggle::ShowMark() const {
    if (mark)
        mark->tint.a = isOn ? 1 : 0;
}

void Toggle::OnClick(PointerEvent& event) {
    const bool last = isOn && group && !group->allowNone && IsAlone();
    if (CanBeUsed() && !last)
        SetOn(!isOn);
}

}  // namespace engine
