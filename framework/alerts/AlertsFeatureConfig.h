#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "framework/alerts/YesNoAlertViewData.h"
#include "framework/core/features/FeatureConfig.h"

namespace engine {
class Template;
}

namespace framework {

class AdditionalInformationAlertParams {
public:
    void Describe(engine::Archive& archive);

    std::shared_ptr<const engine::Sprite> iconSprite;  // none: that of the template
    std::string applicationNameKey;                    // empty: the name that the languages give the game
};

class AwardData {
public:
    void Describe(engine::Archive& archive);

    std::string id;                                 // of a reward
    engine::Asset<engine::Template> awardTemplate;  // with an IAwardObject
};

// The rewards that an alert can show, in this order.
class AwardsConfig {
public:
    void Describe(engine::Archive& archive);

    std::shared_ptr<const engine::Sprite> backgroundImage;  // none: that of the template
    std::vector<AwardData> awardsDataList;
};

class AlertsFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    std::vector<YesNoAlertViewData> yesNoAlertViewData;
    AdditionalInformationAlertParams additionalInformationAlertParams;
    AwardsConfig awardsConfig;

    const YesNoAlertViewData* ViewDataByType(AlertType type) const;  // the first for a missing type; none without any
};

}  // namespace framework
