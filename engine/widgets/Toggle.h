#pragma once

#include <vector>

#include "engine/widgets/BoundEvent.h"
#include "engine/widgets/Selectable.h"

namespace engine {

class ToggleGroup;

class Toggle : public Selectable, public ClickHandler {
public:
    void Describe(Archive& archive) override;
    void OnEnable() override;

    struct Colors {  // colours of something that looks different while the toggle is on, such as a tab's title
        void Describe(Archive& archive);

        Ref<Graphic> graphic;
        Color off, on;
    };

    Ref<Graphic> mark;       // shown while the toggle is on
    Ref<ToggleGroup> group;  // if null, the group of the parent object, if it has one
    std::vector<Colors> colors;
    BoundEvent<bool> onChanged;
    Event<> onAgain;  // the player tapped it while it was on, but it stays on, because its group needs one

    bool IsOn() const { return isOn; }
    void SetOn(bool on, bool notify = true);  // if on, the others of its group turn off before `onChanged` is raised

    void OnClick(PointerEvent& event) override;

private:
    void TurnOn(bool on) { SetOn(on); }
    void ShowValue() const;
    bool IsAlone() const;

    bool isOn = false;
};

}  // namespace engine
