#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/core/features/Feature.h"
#include "framework/quests/IQuestBlock.h"

namespace framework {

// The player's quests, and the news of them.
class QuestsFeature : public Feature {
public:
    QuestsFeature() : Feature(FeatureDependencyType::Quests, "Quests Feature") {}

    std::vector<std::unique_ptr<IQuestBlock>> questsBlocks;

    // They name the quest or the block.
    engine::Event<const std::string&> OnQuestRewardTaken, OnQuestProgressChanged, OnBlockReset, OnChestRewardTaken;
    engine::Event<const std::vector<std::string>&> OnCheckTimerUpdated;  // their time was up, and others came
};

}  // namespace framework
