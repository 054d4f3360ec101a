#pragma once

#include "engine/widgets/BoundEvent.h"
#include "engine/widgets/Selectable.h"

namespace engine {

class UiRect;

class Slider : public Selectable, public DragHandler {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;

    Ref<UiRect> fill, handle;  // each follows the value within its parent
    float min = 0, max = 1;
    bool whole = false, vertical = false;
    BoundEvent<float> onChanged;

    float Value() const;
    void SetValue(float value, bool notify = true);

    void OnPress(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;

private:
    void MoveTo(float value) { SetValue(value); }
    float Fitting(float value) const;
    float Share() const;                             // the value's position between the ends, from 0 to 1
    float ShareAt(const PointerEvent& event) const;  // the pointer's position between the ends
    void ShowValue();

    float value = 0;
    // The distance from the handle's middle to where the player grabbed it, as a share of the slider's length.
    float grip = 0;
};

}  // namespace engine
