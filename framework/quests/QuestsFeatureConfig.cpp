/*
 * Maps the quest feature's view settings to named archive fields. Describing the feature config
 * describes its viewConfig, which in turn holds the lists of reward views and tab views.
 */
#include "framework/quests/QuestsFeatureConfig.h"

#include "engine/base/Archive.h"
#include "engine/objects/Template.h"

namespace framework {

void QuestRewardViewConfig::Describe(engine::Archive& archive) {
    archive("type", type)("rewardTemplate", rewardTemplate);
}

void QuestsTabView::Describe(engine::Archive& archive) {
    archive("blockType", blockType)("tabLocalizationKey", tabLocalizationKey);
}

void QuestsFeatureViewConfig::Describe(engine::Archive& archive) {
    archive("questRewardViewConfigs", questRewardViewConfigs)("questTabViewConfigs", questTabViewConfigs);
}

void QuestsFeatureConfig::Describe(engine::Archive& archive) {
    // The fields that all features share are described first, into the same archive.
    FeatureConfig::Describe(archive);
    archive("viewConfig", viewConfig);
}

}  // namespace framework
