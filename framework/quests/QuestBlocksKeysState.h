#pragma once

#include <map>
#include <string>

#include "engine/base/Archive.h"
#include "foundation/Protected.h"

namespace framework {

// The keys that the quests of each block have brought. They stay when its quests are replaced.
class QuestBlocksKeysState {
public:
    int GetBlockKeys(const std::string& blockId) const;
    void AddKeys(const std::string& blockId, int count) { idToKeys[blockId] += count; }
    void RemoveKeys(const std::string& blockId, int count);
    void ResetKeys(const std::string& blockId) { idToKeys[blockId] = 0; }

    void Describe(engine::Archive& state) { state.Any(idToKeys); }

private:
    std::map<std::string, foundation::PInt> idToKeys;
};

}  // namespace framework
