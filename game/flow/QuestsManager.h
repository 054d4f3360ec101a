#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "game/flow/QuestType.h"

namespace game {

// Is told by the game what the player at this device has done, and passes it on to the quests.
class QuestsManager {
public:
    static QuestsManager& Get();

    void AddProgress(QuestType type, const std::vector<int>& objs = {}) { onProgress.Raise(type, objs); }
    int CheckRewardCount() const;  // that wait to be taken
    engine::Event<QuestType, const std::vector<int>&> onProgress;
};

}  // namespace game
