#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
}

namespace framework {

// The corner of a panel: while the phone's keyboard lifts its content, the cross gives way to one that closes the
// keyboard.
class HeaderController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void CloseButtonSetActive(bool active);
    void UpdateActualButton(float verticalOffset) { CloseButtonSetActive(verticalOffset <= 0); }

private:
    engine::Ref<engine::Button> closeButton, closeChatButton;
};

}  // namespace framework
