#pragma once

#include <map>
#include <string>

#include "engine/base/Archive.h"
#include "foundation/Protected.h"
#include "framework/quests/QuestConfig.h"

namespace framework {

// The keys that the quests of each block have brought. They are kept when the quests are replaced. Once a chest has
// enough keys, it keeps its price and rewards until it is opened, even if the configuration changes.
class QuestBlocksKeysState {
public:
    int GetBlockKeys(const std::string& blockId) const;
    void AddKeys(const std::string& blockId, int count) { idToKeys[blockId] += count; }
    void RemoveKeys(const std::string& blockId, int count);
    void ResetKeys(const std::string& blockId) { idToKeys[blockId] = 0; }

    const QuestChestConfig* CompleteChest(const std::string& blockId) const;  // null: the chest still needs keys
    void NoteComplete(const std::string& blockId, const QuestChestConfig& chest) { completeChests[blockId] = chest; }
    void ForgetComplete(const std::string& blockId) { completeChests.erase(blockId); }

    void Describe(engine::Archive& state) { state("keys_state", idToKeys)("complete_chests", completeChests); }

private:
    std::map<std::string, foundation::PInt> idToKeys;
    std::map<std::string, QuestChestConfig> completeChests;
};

}  // namespace framework
