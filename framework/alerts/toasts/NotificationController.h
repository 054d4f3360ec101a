#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/alerts/toasts/Notification.h"

namespace engine {
class Text;
}

namespace framework {
class NotificationAnimator;

// Needs a NotificationAnimator and a NotificationStyler on the same object.
class NotificationController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Text> text;

    bool IsBusy() const;
    void ShowNotification(const Notification& notification);  // does nothing while another message is visible
    void ForceFinishNotification();

    engine::Event<> onFree;

private:
    NotificationAnimator& Animator() const;
};

}  // namespace framework
