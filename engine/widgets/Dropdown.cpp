/*
 * Shows the chosen option and lets the player pick another from a list that exists only while it
 * is open. The object in `list` is just a hidden pattern: Open copies it and makes one item per
 * option from its first toggle, and Close destroys the copy. A tapped item goes through Choose to
 * SetValue, which updates the caption and raises onChanged.
 */
#include "engine/widgets/Dropdown.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"

namespace engine {

void Dropdown::Option::Describe(Archive& archive) { archive("text", text)("image", image); }

void Dropdown::Describe(Archive& archive) {
    Selectable::Describe(archive);
    archive("options", options)("value", value)("caption", caption)("captionImage", captionImage)("list", list)(
        "onChanged", onChanged);
    archive.Action("SetValue", &Dropdown::ChooseByData);
    archive.Action("Open", &Dropdown::Open).Action("Close", &Dropdown::Close);
}

void Dropdown::OnEnable() {
    Selectable::OnEnable();
    if (list)
        list->Owner()->SetActive(false);
    Refresh();
}

void Dropdown::OnDisable() {
    Close();
    Selectable::OnDisable();
}

// The stored index can come from data and be out of range. With 3 options, 7 gives 2 and -1 gives
// 0; without options the result is 0, and the inner max keeps clamp's bounds in order.
int Dropdown::Value() const { return std::clamp(value, 0, std::max(static_cast<int>(options.size()) - 1, 0)); }

void Dropdown::SetValue(int index, bool notify) {
    // Taken in clamped form, so an index that ends at the same option raises nothing. Refresh runs
    // before the event, so handlers find the new caption.
    const int before = Value();
    value = index;
    value = Value();
    Refresh();
    if (notify && value != before)
        onChanged.Raise(value);
}

void Dropdown::Refresh() {
    const Option option = options.empty() ? Option() : options[Value()];
    if (caption)
        caption->text = option.text;
    if (captionImage) {
        captionImage->sprite = option.image;
        captionImage->SetEnabled(option.image != nullptr);
    }
}

void Dropdown::OnClick(PointerEvent& event) {
    if (!CanBeUsed())
        return;
    if (opened)
        Close();
    else
        Open();
}

void Dropdown::Open() {
    if (opened || !list || !Owner()->IsActive())
        return;
    Object* copy = Instantiate(list->Owner(), Owner());
    opened = copy;
    copy->name = "List";
    copy->SetPosition(list->Owner()->Position());
    for (ToggleGroup* group : copy->GetBelow<ToggleGroup>())
        DestroyNow(group);  // with the group, the player couldn't tap the option that is already chosen
    const Toggle* sample = copy->GetBelow<Toggle>().empty() ? nullptr : copy->GetBelow<Toggle>().front();
    if (sample) {
        Object* item = sample->Owner();
        // Switched off before it is copied, so the pattern item stays hidden and Fill can switch
        // each copy on once it is set up.
        item->SetActive(false);
        for (int i = 0; i < static_cast<int>(options.size()); ++i)
            Fill(*Instantiate(item, item->Parent()), i);
    }
    copy->SetActive(true);
    pressing = WhenPressedElsewhere([this] { Close(); });
}

void Dropdown::Fill(Object& item, int index) {
    const Option& option = options[index];
    item.name = "Item " + std::to_string(index);
    if (const std::vector<Text*> texts = item.GetBelow<Text>(); !texts.empty())
        texts.front()->text = option.text;
    for (Image* image : item.GetBelow<Image>())
        if (image->Owner()->name == "Image") {
            image->sprite = option.image;
            image->SetEnabled(option.image != nullptr);
        }
    auto* toggle = item.Get<Toggle>();
    toggle->group = nullptr;
    toggle->SetOn(index == Value(), false);
    // Connected after SetOn, so marking the current option doesn't choose it. The new state is
    // ignored: tapping the item already chosen still closes the list.
    toggle->onChanged.Connect(this, [this, index](bool) { Choose(index); });
    item.SetActive(true);
}

void Dropdown::Choose(int index) {
    Close();
    SetValue(index);
}

void Dropdown::Close() {
    // Also runs when no list is open, as from OnDisable. When Choose calls it, the handler of a
    // toggle in this list is still running.
    pressing.End();
    if (opened)
        Destroy(opened.Get());
    opened = nullptr;
}

}  // namespace engine
