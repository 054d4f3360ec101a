/*
 * Tells the archive the names of the alert settings, where each nested class describes its own
 * fields, and looks up the view data for a type of yes/no alert. The quoted names tie the fields
 * to the stored settings, so change both together.
 */
#include "framework/alerts/AlertsFeatureConfig.h"

#include "engine/base/Archive.h"
#include "engine/objects/Template.h"
#include "engine/picture/Sprite.h"

namespace framework {

void AdditionalInformationAlertParams::Describe(engine::Archive& archive) {
    archive("iconSprite", iconSprite)("applicationNameKey", applicationNameKey);
}

void AwardData::Describe(engine::Archive& archive) { archive("id", id)("awardTemplate", awardTemplate); }

void AwardsConfig::Describe(engine::Archive& archive) {
    archive("backgroundImage", backgroundImage)("awardsDataList", awardsDataList);
}

void AlertsFeatureConfig::Describe(engine::Archive& archive) {
    archive("yesNoAlertViewData", yesNoAlertViewData);
    archive("additionalInformationAlertParams", additionalInformationAlertParams)("awardsConfig", awardsConfig);
}

const YesNoAlertViewData* AlertsFeatureConfig::ViewDataByType(AlertType type) const {
    // If a type is listed twice, the first entry wins.
    for (const YesNoAlertViewData& data : yesNoAlertViewData)
        if (data.alertType == type)
            return &data;
    // With only a Negative entry, a request for Destructive gets that one. The pointer leads into
    // the vector, so it is valid only while the list stays unchanged.
    return yesNoAlertViewData.empty() ? nullptr : &yesNoAlertViewData.front();
}

}  // namespace framework
