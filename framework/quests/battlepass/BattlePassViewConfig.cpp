/*
 * Binds the look of the rewards to archive keys: the outer config holds the list, and its items
 * describe their own fields. Renaming a key breaks the match with existing data.
 */
#include "framework/quests/battlepass/BattlePassViewConfig.h"

#include "engine/base/Archive.h"

namespace framework {

void RewardViewConfig::Describe(engine::Archive& archive) {
    archive("type", type)("icon", icon)("localizationKey", localizationKey)("shine", shine);
    archive("backgroundColor", backgroundColor)("rewardCountTextColor", rewardCountTextColor);
    archive("rewardNameTextColor", rewardNameTextColor);
}

void BattlePassViewConfig::Describe(engine::Archive& archive) { archive("rewardItems", rewardItems); }

}  // namespace framework
