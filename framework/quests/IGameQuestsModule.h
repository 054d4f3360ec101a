#pragma once

#include <string>
#include <vector>

#include "framework/quests/QuestBlockChest.h"

namespace framework {
class IQuestsServiceCollection;

// The game's side of the quests: what there is to do, what it is called, where it is done, and what it brings.
class IGameQuestsModule {
public:
    virtual ~IGameQuestsModule() = default;

    virtual const QuestsFeatureParams& FeatureParams() const = 0;
    virtual const IQuestsServiceCollection* ServiceCollection() const { return nullptr; }
    virtual const std::vector<QuestBlockConfig>& QuestBlockConfigs() const = 0;

    virtual std::string GetQuestLocalization(const Quest& quest) const = 0;
    virtual bool CanTakeChestReward(const QuestBlockChest& chest) const { return true; }
    virtual void TakeReward(const Quest& quest) = 0;
    virtual void TakeChestReward(const QuestBlockChest& chest) = 0;
    virtual void GoToRequest(const Quest& quest) = 0;
};

}  // namespace framework
