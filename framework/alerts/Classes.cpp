/*
 * Makes the alerts known to the program: the feature together with its config, and the controllers
 * of the alert windows. RegisterAlerts has to run before the feature or one of these windows is
 * created by its registered class.
 */
#include "framework/alerts/Classes.h"

#include "engine/base/Classes.h"
#include "framework/alerts/AdditionalInformationAlertController.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/ClanPushAlertController.h"
#include "framework/alerts/ErrorAlertController.h"
#include "framework/alerts/PurchaseConfirmationAlertController.h"
#include "framework/alerts/YesNoAlertController.h"
#include "framework/core/features/FeatureKinds.h"

namespace framework {

void RegisterAlerts() {
    FeatureKinds::Get().Add<AlertsFeature, AlertsFeatureConfig>(FeatureDependencyType::Alerts);
    // A new alert controller that a template uses belongs in this list too.
    engine::Classes::Get()
        .Add<AdditionalInformationAlertController, ClanPushAlertController, ClanPushDescriptionAlertController,
             ErrorAlertController, PurchaseConfirmationAlertController, YesNoAlertController>();
}

}  // namespace framework
