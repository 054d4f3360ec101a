#pragma once

#include <memory>

#include "engine/objects/Component.h"
#include "framework/alerts/toasts/Notification.h"

namespace engine {
class Image;
struct Sprite;
}  // namespace engine

namespace framework {

class NotificationStyler : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override { SetType(NotificationType::Positive); }

    engine::Ref<engine::Image> icon;
    std::shared_ptr<const engine::Sprite> positiveIcon, warningIcon, infoIcon;

    void SetType(NotificationType type);
};

}  // namespace framework
