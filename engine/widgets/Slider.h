#pragma once

#include "engine/widgets/BoundEvent.h"
#include "engine/widgets/Selectable.h"

namespace engine {

class UiRect;

// A value between two ends, set by dragging.
class Slider : public Selectable, public DragHandler {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;

    Ref<UiRect> fill, handle;  // each follows the value within its parent
    float min = 0, max = 1;
    bool whole = false, vertical = false;
    BoundEvent<float> onChanged;

    float Value() const;
    void SetValue(float value, bool notify = true);  // kept within min..max

    void OnPress(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;

private:
    void MoveTo(float value) { SetValue(value); }
    float Fitting(float value) const;
    float Share() const;                             // of the way between the ends
    float ShareAt(const PointerEvent& event) const;  // where the pointer is
    void ShowValue();

    float value = 0;
    float grip = 0;  // from the handle's middle to where it was taken, as a share of the way
};

}  // namespace engine
