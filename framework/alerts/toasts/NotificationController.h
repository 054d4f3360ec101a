#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/alerts/toasts/Notification.h"

namespace engine {
class Text;
}

namespace framework {
class NotificationAnimator;

// Shows one line at a time, with the animator and the styler beside it.
class NotificationController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Text> text;

    bool IsBusy() const;
    void ShowNotification(const Notification& notification);  // nothing while it is busy
    void ForceFinishNotification();

    engine::Event<> onFree;  // the next one may come

private:
    NotificationAnimator& Animator() const;
};

}  // namespace framework
