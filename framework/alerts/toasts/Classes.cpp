#include "framework/alerts/toasts/Classes.h"

#include "engine/base/Classes.h"
#include "framework/alerts/toasts/NotificationAnimator.h"
#include "framework/alerts/toasts/NotificationController.h"
#include "framework/alerts/toasts/NotificationStyler.h"
#include "framework/alerts/toasts/NotificationsFeature.h"
#include "framework/core/features/FeatureKinds.h"

namespace framework {

void RegisterToasts() {
    FeatureKinds::Get().Add<NotificationsFeature>(FeatureDependencyType::Notifications);
    engine::Classes::Get().Add<NotificationAnimator, NotificationController, NotificationStyler>();
}

}  // namespace framework
