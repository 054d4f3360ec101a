#pragma once

#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "framework/quests/QuestBlockChest.h"

namespace framework {
class IQuestsServiceCollection;

class IGameQuestsModule {
public:
    virtual ~IGameQuestsModule() = default;

    virtual const QuestsFeatureParams& FeatureParams() const = 0;
    virtual const IQuestsServiceCollection* ServiceCollection() const { return nullptr; }
    virtual const std::vector<QuestBlockConfig>& QuestBlockConfigs() const = 0;
    // True: the services in use have published these quests.
    virtual bool ArePublished() const { return false; }
    // The blocks that the game was shipped with. Players who started a quest that the current configuration lacks can
    // still finish it.
    virtual const std::vector<QuestBlockConfig>& ShippedBlockConfigs() const { return QuestBlockConfigs(); }
    virtual void UpdateSaved(engine::Json& blocks) {}  // adapts blocks that an older version of the game has saved

    virtual std::string GetQuestLocalization(const Quest& quest) const = 0;
    virtual bool CanTakeChestReward(const QuestBlockChest& chest) const { return true; }
    virtual void TakeReward(const Quest& quest) = 0;
    // Called for a finished quest that is replaced before the player has taken its reward.
    virtual void GiveUntakenReward(const Quest& quest) { TakeReward(quest); }
    virtual void TakeChestReward(const QuestBlockChest& chest) = 0;
    virtual void GoToRequest(const Quest& quest) = 0;
};

}  // namespace framework
