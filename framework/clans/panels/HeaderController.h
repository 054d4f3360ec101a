#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
}

namespace framework {

// While the phone's keyboard is open, a button that closes the keyboard replaces the one that closes the panel.
class HeaderController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void CloseButtonSetActive(bool active);
    void UpdateActualButton(float verticalOffset) { CloseButtonSetActive(verticalOffset <= 0); }

private:
    engine::Ref<engine::Button> closeButton, closeChatButton;
};

}  // namespace framework
