#pragma once

#include "engine/widgets/BoundEvent.h"
#include "engine/widgets/Selectable.h"

namespace engine {

class Button : public Selectable, public ClickHandler {
public:
    Button();

    void Describe(Archive& archive) override;

    BoundEvent<> onClick;

    void Press();  // as if tapped: nothing while not interactable or not active
    void OnClick(PointerEvent& event) override { Press(); }
};

}  // namespace engine
