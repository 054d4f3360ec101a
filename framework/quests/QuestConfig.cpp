#include "framework/quests/QuestConfig.h"

#include "engine/base/Archive.h"

namespace framework {

void QuestRewardConfig::Describe(engine::Archive& archive) { archive("id", id)("amount", amount); }

void QuestConfig::Describe(engine::Archive& archive) {
    archive("id", id)("previousId", previousId)("questType", questType)("targetId", targetId);
    archive("chestType", chestType)("keysAmount", keysAmount)("probability", probability)("rewards", rewards);
    archive("maxProgressValue", maxProgressValue)("progressCount", progressCount);
    archive("progressOverride", progressOverride);
    archive("localizationKey", localizationKey)("askedValue", askedValue)("disableGotoButton", disableGotoButton);
}

void QuestChestConfig::Describe(engine::Archive& archive) {
    archive("type", type)("keysAmountToComplete", keysAmountToComplete)("resetAfterComplete", resetAfterComplete);
    archive("rewards", rewards);
}

void QuestBlockConfig::Describe(engine::Archive& archive) {
    archive("id", id)("order", order)("timeDuration", timeDuration)("randomQuestCount", randomQuestCount);
    archive("chestConfig", chestConfig)("quests", quests);
}

void QuestsFeatureParams::Describe(engine::Archive& archive) { archive("resetPrice", resetPrice); }

void DefaultQuestsFeatureParams::Describe(engine::Archive& archive) { archive("reset_price", resetPrice); }

}  // namespace framework
