#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/alerts/YesNoAlertViewData.h"
#include "framework/core/features/FeatureConfig.h"

namespace framework {

class AdditionalInformationAlertParams {
public:
    void Describe(engine::Archive& archive);

    std::shared_ptr<const engine::Sprite> iconSprite;  // none: that of the template
    std::string applicationNameKey;                    // empty: the name that the languages give the game
};

class AlertsFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    std::vector<YesNoAlertViewData> yesNoAlertViewData;
    AdditionalInformationAlertParams additionalInformationAlertParams;

    const YesNoAlertViewData* ViewDataByType(AlertType type) const;  // the first for a missing type; none without any
};

}  // namespace framework
