#include "framework/quests/QuestBlocksKeysState.h"

#include <algorithm>

namespace framework {

int QuestBlocksKeysState::GetBlockKeys(const std::string& blockId) const {
    const auto found = idToKeys.find(blockId);
    return found == idToKeys.end() ? 0 : found->second.Value();
}

const QuestChestConfig* QuestBlocksKeysState::CompleteChest(const std::string& blockId) const {
    const auto found = completeChests.find(blockId);
    const bool isComplete =
        found != completeChests.end() && GetBlockKeys(blockId) >= found->second.keysAmountToComplete;
    // The keys are checked, too, because an older version of the game may have opened the chest without removing it
    // here.
    return isComplete ? &found->second : nullptr;
}

void QuestBlocksKeysState::RemoveKeys(const std::string& blockId, int count) {
    idToKeys[blockId] = std::max(0, GetBlockKeys(blockId) - count);
}

}  // namespace framework
