#pragma once

#include "framework/clans/chat/messages/Message.h"

namespace engine {
class Button;
}

namespace framework {

// A player's request to join the clan. The template of the clan's chat doesn't name this kind of entry, so the chat
// doesn't show it.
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
