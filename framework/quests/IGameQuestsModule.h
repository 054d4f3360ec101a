#pragma once

#include <string>
#include <vector>

#include "engine/base/Json.h"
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
    virtual bool ArePublished() const { return false; }  // by the present services; others have other quests
    // With which the game was shipped. Whoever has begun one that today's lack can finish it.
    virtual const std::vector<QuestBlockConfig>& ShippedBlockConfigs() const { return QuestBlockConfigs(); }
    virtual void UpdateSaved(engine::Json& blocks) {}  // where an older game had other quests than its save names

    virtual std::string GetQuestLocalization(const Quest& quest) const = 0;
    virtual bool CanTakeChestReward(const QuestBlockChest& chest) const { return true; }
    virtual void TakeReward(const Quest& quest) = 0;
    virtual void TakeChestReward(const QuestBlockChest& chest) = 0;
    virtual void GoToRequest(const Quest& quest) = 0;
};

}  // namespace framework
