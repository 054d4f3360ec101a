/*
 * Shows or hides an object along with the Toggle on its own object. The Toggle holds the state;
 * its change event and SetActivity both lead to Show, which updates the item and raises
 * OnValueChanged.
 */
#include "framework/views/ToggledItem.h"

#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Toggle.h"

namespace framework {

void ToggledItem::Describe(engine::Archive& archive) { archive("item", item)("isInverse", isInverse); }

engine::Toggle& ToggledItem::Switch() const { return *Owner()->Get<engine::Toggle>(); }

void ToggledItem::OnCreate() {
    Switch().onChanged.Connect(this, [this](bool) { Show(); });
}

bool ToggledItem::IsOn() const { return Switch().IsOn(); }
bool ToggledItem::Interactable() const { return Switch().Interactable(); }
void ToggledItem::SetInteractable(bool on) { Switch().SetInteractable(on); }

void ToggledItem::SetActivity(bool active) {
    // Undoes the inversion: with isInverse, SetActivity(true) switches the toggle off, and
    // GetActivity then returns true.
    Switch().SetOn(active != isInverse, false);
    Show();
}

void ToggledItem::Show() {
    if (item)
        item->SetActive(GetActivity());
    OnValueChanged.Raise(GetActivity());
}

}  // namespace framework
