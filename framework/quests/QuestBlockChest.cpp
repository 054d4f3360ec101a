#include "framework/quests/QuestBlockChest.h"

#include <utility>

#include "framework/quests/QuestBlocksKeysState.h"

namespace framework {

QuestBlockChest::QuestBlockChest(const QuestChestConfig& config, std::string blockId, QuestBlocksKeysState& keys)
    : today(config), config(config), blockId(std::move(blockId)), keys(keys) {
    if (const QuestChestConfig* complete = keys.CompleteChest(this->blockId))
        this->config = *complete;
    NoteIfComplete();
}

int QuestBlockChest::StoredKeysCount() const { return keys.GetBlockKeys(blockId); }

float QuestBlockChest::Share() const {
    return static_cast<float>(StoredKeysCount()) / static_cast<float>(KeysAmountToComplete());
}

void QuestBlockChest::NoteIfComplete() {
    if (RewardAchieved())
        keys.NoteComplete(blockId, config);
}

void QuestBlockChest::AddCompletedQuest(const Quest& quest) {
    keys.AddKeys(blockId, quest.Config().keysAmount);
    NoteIfComplete();
}

void QuestBlockChest::SetRewardTaken() {
    rewardTaken = !config.resetAfterComplete;
    if (!rewardTaken)
        SpendKeys();
}

void QuestBlockChest::End() {
    if (rewardTaken)
        SpendKeys();
}

void QuestBlockChest::SpendKeys() {
    keys.RemoveKeys(blockId, KeysAmountToComplete());
    keys.ForgetComplete(blockId);
    config = today;
    NoteIfComplete();
}

void QuestBlockChest::Describe(engine::Archive& state) { state("reward_taken", rewardTaken); }

}  // namespace framework
