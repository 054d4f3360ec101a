#pragma once

#include <vector>

#include "engine/widgets/BoundEvent.h"
#include "engine/widgets/Selectable.h"

namespace engine {

class ToggleGroup;

// A switch that is on or off.
class Toggle : public Selectable, public ClickHandler {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;

    struct Colors {  // of something that is not the same while it is on, such as a tab's title
        void Describe(Archive& archive);

        Ref<Graphic> graphic;
        Color off, on;
    };

    Ref<Graphic> mark;       // shown while on
    Ref<ToggleGroup> group;  // none: that of the object above, if it has one
    std::vector<Colors> colors;
    BoundEvent<bool> onChanged;
    Event<> onAgain;  // touched while it is the one of its group that stays on

    bool IsOn() const { return isOn; }
    void SetOn(bool on, bool notify = true);  // in a group the others are turned off first

    void OnClick(PointerEvent& event) override;

private:
    void TurnOn(bool on) { SetOn(on); }
    void ShowValue() const;
    bool IsAlone() const;  // no other one of the group is on

    bool isOn = false;
};

}  // namespace engine
