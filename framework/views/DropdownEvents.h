#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace framework {

// Belongs on the same object as the Dropdown.
class DropdownEvents : public engine::Component {
public:
    void OnUpdate() override;

    engine::Event<bool> OnDropdownStateChanged;  // true: the list has opened

private:
    bool isOpen = false;
};

}  // namespace framework
