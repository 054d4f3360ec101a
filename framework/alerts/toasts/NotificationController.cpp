#include "framework/alerts/toasts/NotificationController.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "framework/alerts/toasts/NotificationAnimator.h"
#include "framework/alerts/toasts/NotificationStyler.h"
#include "framework/alerts/toasts/NotificationsFeature.h"
#include "framework/core/QNGC.h"

namespace framework {

void NotificationController::Describe(engine::Archive& archive) { archive.Needs("Title", text); }

void NotificationController::OnStart() {
    Animator().onHide.Connect(this, [this] { onFree.Raise(); });
    if (auto* feature = QNGC::Feature<NotificationsFeature>())
        feature->Inject(this);
}

NotificationAnimator& NotificationController::Animator() const { return *Owner()->Get<NotificationAnimator>(); }

bool NotificationController::IsBusy() const { return Animator().Animating(); }

void NotificationController::ShowNotification(const Notification& notification) {
    if (IsBusy())
        return;
    Owner()->Get<NotificationStyler>()->SetType(notification.type);
    text->text = notification.message;
    Animator().Animate();
}

void NotificationController::ForceFinishNotification() { Animator().FinishAnimateForced(); }

}  // namespace framework
