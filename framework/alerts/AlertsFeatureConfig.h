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

    std::shared_ptr<const engine::Sprite> iconSprite;  // null: the template's own picture
    std::string applicationNameKey;                    // empty: the application's name
};

class AwardData {
public:
    void Describe(engine::Archive& archive);

    std::string id;
    engine::Asset<engine::Template> awardTemplate;  // must have an IAwardObject
};

class AwardsConfig {
public:
    void Describe(engine::Archive& archive);

    std::shared_ptr<const engine::Sprite> backgroundImage;  // null: the template's own picture
    std::vector<AwardData> awardsDataList;
};

class AlertsFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    std::vector<YesNoAlertViewData> yesNoAlertViewData;
    AdditionalInformationAlertParams additionalInformationAlertParams;
    AwardsConfig awardsConfig;

    // If this type is missing, returns the first entry; null if there are none.
    const YesNoAlertViewData* ViewDataByType(AlertType type) const;
};

}  // namespace framework
