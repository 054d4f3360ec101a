#pragma once

#include <vector>

#include "framework/alerts/YesNoAlertViewData.h"
#include "framework/core/features/FeatureConfig.h"

namespace framework {

class AlertsFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override { archive("yesNoAlertViewData", yesNoAlertViewData); }

    std::vector<YesNoAlertViewData> yesNoAlertViewData;

    const YesNoAlertViewData* ViewDataByType(AlertType type) const;  // the first for a missing type; none without any
};

}  // namespace framework
