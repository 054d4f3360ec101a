#pragma once

#include "framework/clans/chat/messages/Message.h"

namespace engine {
class Button;
}

namespace framework {

// Somebody asks to join. Clans see that at their gate, and not in the chat.
class JoinRequestMessage : public Message {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void SetInteractable(bool on);

protected:
    void UpdateViews() override;

private:
    engine::Ref<engine::Button> acceptButton, denyButton;
};

}  // namespace framework
