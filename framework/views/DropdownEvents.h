#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace framework {

// Reports when the list of the Dropdown on the same object opens and closes.
class DropdownEvents : public engine::Component {
public:
    void OnUpdate() override;

    engine::Event<bool> OnDropdownStateChanged;  // true: the list has opened

private:
    bool isOpen = false;
};

}  // namespace framework
