#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/clans/chat/stickers/NewStickerAlert.h"

namespace engine {
class Button;
class Image;
class Text;
class UiRect;
}  // namespace engine

namespace framework {

class RisingAlertController : public AlertController {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

protected:
    float riseTime = 0.2f;  // seconds that the alert needs to rise, and again to sink

private:
    engine::Ref<engine::UiRect> content;
    engine::Ref<engine::Button> bgButton, okButton;
};

class ChatMentionAlertController : public RisingAlertController {};

class NewStickerAlertController : public RisingAlertController {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

private:
    void UpdateView();

    engine::Ref<engine::Image> stickerImage;
    engine::Ref<engine::Text> descriptionText;
};

}  // namespace framework
