#pragma once

#include "framework/clans/chat/messages/Message.h"

namespace engine {
class Button;
}

namespace framework {

// A player's request to join the clan. The clan's chat doesn't show such entries.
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
