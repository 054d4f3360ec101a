#pragma once

#include "engine/widgets/BoundEvent.h"
#include "engine/widgets/Selectable.h"

namespace engine {

class Button : public Selectable, public ClickHandler {
public:
    Button();

    void Describe(Archive& archive) override;

    BoundEvent<> onClick;

    void Press();  // does nothing if the button is inactive or not interactable
    void OnClick(PointerEvent& event) override { Press(); }
};

}  // namespace engine
