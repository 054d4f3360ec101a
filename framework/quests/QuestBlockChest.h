#pragma once

#include <algorithm>
#include <string>

#include "framework/quests/Quest.h"

namespace framework {
class QuestBlocksKeysState;

class QuestBlockChest {
public:
    QuestBlockChest(const QuestChestConfig& config, std::string blockId, QuestBlocksKeysState& keys);

    const QuestChestConfig& Config() const { return config; }
    // At least 1, or a chest with resetAfterComplete could be opened again and again.
    int KeysAmountToComplete() const { return std::max(config.keysAmountToComplete, 1); }
    int StoredKeysCount() const;
    float Share() const;  // the share of the needed keys that the player has; can be more than 1
    bool RewardAchieved() const { return StoredKeysCount() >= KeysAmountToComplete(); }
    bool RewardTaken() const { return rewardTaken; }  // true: the chest was opened, and doesn't open again
    bool CanBeOpened() const { return RewardAchieved() && !RewardTaken(); }

    void AddCompletedQuest(const Quest& quest);
    // If the chest can open again, this spends its keys and replaces its configuration by the current one.
    void SetRewardTaken();
    // Called when the block ends. If the chest was opened, its keys are spent, so that they don't open the next one,
    // too.
    void End();

    void Describe(engine::Archive& state);

private:
    void NoteIfComplete();
    void SpendKeys();

    const QuestChestConfig today;
    QuestChestConfig config;  // differs from `today` if the player had enough keys before the configuration changed
    const std::string blockId;
    QuestBlocksKeysState& keys;
    bool rewardTaken = false;
};

}  // namespace framework
