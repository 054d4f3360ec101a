#pragma once

#include <algorithm>
#include <string>

#include "framework/quests/Quest.h"

namespace framework {
class QuestBlocksKeysState;

// Opens once the quests of its block have brought enough keys.
class QuestBlockChest {
public:
    QuestBlockChest(const QuestChestConfig& config, std::string blockId, QuestBlocksKeysState& keys);

    const QuestChestConfig& Config() const { return config; }
    int KeysAmountToComplete() const { return std::max(config.keysAmountToComplete, 1); }  // or it would never be empty
    int StoredKeysCount() const;
    float Share() const;  // of its keys that are there, 1 and more when it can be opened
    bool RewardAchieved() const { return StoredKeysCount() >= KeysAmountToComplete(); }
    bool RewardTaken() const { return rewardTaken; }  // it will not open again

    void AddCompletedQuest(const Quest& quest);
    void SetRewardTaken();  // the keys are spent when it opens again, by today's numbers
    void End();             // with its block: the next one is shut

    void Describe(engine::Archive& state);

private:
    void NoteIfComplete();
    void SpendKeys();

    const QuestChestConfig today;
    QuestChestConfig config;  // older than today's while its reward waits
    const std::string blockId;
    QuestBlocksKeysState& keys;
    bool rewardTaken = false;
};

}  // namespace framework
