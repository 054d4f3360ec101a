#pragma once

#include "framework/clans/chat/messages/AdminPlayerMessage.h"

namespace engine {
class Button;
class Image;
}  // namespace engine

namespace framework {

// A member asks for something; the others may give a part of it.
class ResourceRequestMessage : public AdminPlayerMessage {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

protected:
    void UpdateViews() override;

private:
    engine::Task<> SendResource();

    engine::Ref<engine::Image> slider, resourceIcon;
    engine::Ref<engine::Text> resourceTitleText, resourceCountText, giveText;
    engine::Ref<engine::Button> activeButton;
    engine::Ref<engine::Object> inactiveButton;
};

}  // namespace framework
