#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace framework {

// Put it beside an InputField: raises an event when the player begins to write.
class InputFieldSelectionListener : public engine::Component {
public:
    void OnStart() override;
    void OnUpdate() override;

    engine::Event<> OnSelected;

private:
    bool isFocused = false;
};

}  // namespace framework
