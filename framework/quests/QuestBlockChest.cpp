#include "framework/quests/QuestBlockChest.h"

#include <utility>

#include "framework/quests/QuestBlocksKeysState.h"

namespace framework {

QuestBlockChest::QuestBlockChest(const QuestChestConfig& config, std::string blockId, QuestBlocksKeysState& keys)
    : config(config), blockId(std::move(blockId)), keys(keys) {}

int QuestBlockChest::StoredKeysCount() const { return keys.GetBlockKeys(blockId); }

float QuestBlockChest::Share() const {
    return static_cast<float>(StoredKeysCount()) / static_cast<float>(KeysAmountToComplete());
}

void QuestBlockChest::AddCompletedQuest(const Quest& quest) { keys.AddKeys(blockId, quest.Config().keysAmount); }

void QuestBlockChest::SetRewardTaken() {
    if (config.resetAfterComplete)
        keys.RemoveKeys(blockId, KeysAmountToComplete());
    else
        rewardTaken = true;
}

void QuestBlockChest::Describe(engine::Archive& state) { state("reward_taken", rewardTaken); }

}  // namespace framework
