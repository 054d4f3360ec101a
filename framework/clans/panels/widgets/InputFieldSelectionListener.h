/*
 * Turns the focus of an input field into an event raised once for each gain of focus.
 */
#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace framework {

class InputFieldSelectionListener : public engine::Component {
public:
    void OnStart() override;
    void OnUpdate() override;

    engine::Event<> OnSelected;

private:
    bool isFocused = false;
};

}  // namespace framework
