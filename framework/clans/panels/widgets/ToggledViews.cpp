/*
 * Lets a text color and a group of objects follow a toggle, which is taken from the component's
 * own object if none is assigned.
 */
#include "framework/clans/panels/widgets/ToggledViews.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Toggle.h"

namespace framework {

void ToggledLabel::Describe(engine::Archive& archive) {
    archive("toggle", toggle).Needs("Title", textLabel)("inactiveColor", inactiveColor)("activeColor", activeColor);
}

void ToggledLabel::OnCreate() {
    if (!toggle)
        toggle = Owner()->Get<engine::Toggle>();
    toggle->onChanged.Connect(this, &ToggledLabel::ShowValue);
    // The event reports later changes, so the color for the present value has to be set here.
    ShowValue(toggle->IsOn());
}

void ToggledLabel::ShowValue(bool on) { textLabel->color = on ? activeColor : inactiveColor; }

void ToggledObjectsGroup::Describe(engine::Archive& archive) {
    archive("toggle", toggle)("toggledObjects", toggledObjects);
}

void ToggledObjectsGroup::OnCreate() {
    if (!toggle)
        toggle = Owner()->Get<engine::Toggle>();
    // The present value isn't applied here, so the objects may differ from the toggle until it
    // changes.
    toggle->onChanged.Connect(this, [this](bool on) {
        for (const engine::Ref<engine::Object>& one : toggledObjects)
            one->SetActive(on);
    });
}

}  // namespace framework
