#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace framework {

// Beside a Dropdown: tells when its list opens and closes.
class DropdownEvents : public engine::Component {
public:
    void OnUpdate() override;

    engine::Event<bool> OnDropdownStateChanged;  // is it open now?

private:
    bool isOpen = false;
};

}  // namespace framework
