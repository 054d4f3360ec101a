#include "framework/alerts/AlertsFeatureConfig.h"

namespace framework {

const YesNoAlertViewData* AlertsFeatureConfig::ViewDataByType(AlertType type) const {
    for (const YesNoAlertViewData& data : yesNoAlertViewData)
        if (data.alertType == type)
            return &data;
    return yesNoAlertViewData.empty() ? nullptr : &yesNoAlertViewData.front();
}

}  // namespace framework
