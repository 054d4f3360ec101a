/*
 * Registers the kinds of notification features. Local notifications get a feature class and a
 * configuration, remote ones a configuration only.
 */
#include "framework/alerts/local/Classes.h"

#include "framework/alerts/local/LocalNotificationsFeature.h"
#include "framework/core/features/FeatureKinds.h"

namespace framework {

void RegisterLocalNotifications() {
    FeatureKinds::Get()
        .Add<LocalNotificationsFeature, LocalNotificationsFeatureConfig>(FeatureDependencyType::LocalNotifications)
        .AddConfig<RemoteNotificationsFeatureConfig>(FeatureDependencyType::RemoteNotifications);
}

}  // namespace framework
