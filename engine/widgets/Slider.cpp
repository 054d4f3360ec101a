/*
 * Keeps a number between two ends and converts it to and from a position along a track. Presses
 * and drags become a share of the track, Mix turns that into a value, and SetValue fits it, moves
 * the anchors of the fill and handle, and raises onChanged.
 */
#include "engine/widgets/Slider.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/touch/PointerEvent.h"

namespace engine {

void Slider::Describe(Archive& archive) {
    Selectable::Describe(archive);
    archive("fill", fill)("handle", handle)("min", min)("max", max)("whole", whole)("vertical", vertical)(
        "value", value)("onChanged", onChanged);
    archive.Action("SetValue", &Slider::MoveTo);
}

void Slider::OnEnable() {
    Selectable::OnEnable();
    ShowValue();
}

float Slider::Fitting(float wanted) const {
    const float most = std::max(min, max);
    const float fitting = wanted > min ? std::min(wanted, most) : min;  // NaN becomes the least value
    // Only whole numbers inside the range are allowed: with ends 0.5 and 3.2 the results run from
    // 1 to 3.
    return whole ? std::max(std::ceil(min), std::min(std::round(fitting), std::floor(most))) : fitting;
}

float Slider::Value() const { return Fitting(value); }

void Slider::SetValue(float wanted, bool notify) {
    // Compares fitted values, so replacing a stored 5 by 1 when max is 1 raises no event.
    const float before = Value();
    value = Fitting(wanted);
    ShowValue();
    if (notify && value != before)
        onChanged.Raise(value);
}

float Slider::Share() const { return max > min ? (Value() - min) / (max - min) : 0; }

void Slider::ShowValue() {
    const float share = Share();
    const auto along = [this](Vec2& v) -> float& { return vertical ? v.y : v.x; };
    if (fill) {
        along(fill->anchorMin) = 0;
        along(fill->anchorMax) = share;
    }
    if (handle)
        along(handle->anchorMin) = along(handle->anchorMax) = share;
}

float Slider::ShareAt(const PointerEvent& event) const {
    // The share is measured along the parent of the moving part, because the anchors refer to that
    // area.
    const UiRect* moving = handle ? handle.Get() : fill.Get();
    const UiRect* way = moving ? moving->Parent() : Rect();
    if (!way)
        return 0;
    const Box area = way->Local();
    const Vec2 at = ScreenToLocal(*way, event.position, event.camera.Get()) - area.min;
    const float length = vertical ? area.size.y : area.size.x;
    return length > 0 ? (vertical ? at.y : at.x) / length : 0;
}

void Slider::OnPress(PointerEvent& event) {
    Selectable::OnPress(event);
    if (!CanBeUsed())
        return;
    // Grabbing the handle leaves the value alone: with the handle at 0.5 and the press at 0.53,
    // grip is 0.03, and dragging to 0.73 gives 0.7. A press beside the handle moves the value
    // there.
    grip = 0;
    if (handle && handle->Local().Contains(ScreenToLocal(*handle, event.position, event.camera.Get())))
        grip = ShareAt(event) - Share();
    else
        SetValue(Mix(min, max, ShareAt(event)));
}

void Slider::OnDrag(PointerEvent& event) {
    if (CanBeUsed())
        SetValue(Mix(min, max, ShareAt(event) - grip));
}

}  // namespace engine
