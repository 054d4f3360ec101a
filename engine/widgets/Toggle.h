#pragma once

#include "engine/widgets/BoundEvent.h"
#include "engine/widgets/Selectable.h"

namespace engine {

class ToggleGroup;

// A switch that is on or off.
class Toggle : public Selectable, public ClickHandler {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;

    Ref<Graphic> mark;  // shown while on
    Ref<ToggleGroup> group;
    BoundEvent<bool> onChanged;

    bool IsOn() const { return isOn; }
    void SetOn(bool on, bool notify = true);  // in a group the others are turned off first

    void OnClick(PointerEvent& event) override;

private:
    void TurnOn(bool on) { SetOn(on); }
    void ShowMark() const;
    bool IsAlone() const;  // no other one of the group is on

    bool isOn = false;
};

}  // namespace engine
