#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Referable.h"
#include "framework/quests/Quest.h"
#include "game/quests/QuestType.h"

namespace framework {
class QuestsFeature;
}

namespace game {

// Converts the player's actions into progress of quests.
class QuestsUpdateService : public engine::Referable {
public:
    explicit QuestsUpdateService(framework::QuestsFeature& quests);

    void InitSubscription();  // subscribes to events that aren't reported by AddProgress; call it when the quests exist
    void AddProgress(QuestType type, const std::vector<int>& objs);

private:
    void OnLeagueChanged();
    void QuestChestTaken(const std::string& blockId);
    void CountKind(const framework::Quest& quest, int unitId);
    void Raise(QuestType type, std::int64_t count);  // adds progress to all active quests of this type
    std::vector<framework::QuestPtr> GetActiveQuestsOfType(QuestType type) const;

    framework::QuestsFeature& quests;
};

}  // namespace game
