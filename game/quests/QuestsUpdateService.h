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

class QuestsUpdateService : public engine::Referable {
public:
    explicit QuestsUpdateService(framework::QuestsFeature& quests);

    void InitSubscription();  // call it when the quests exist
    void AddProgress(QuestType type, const std::vector<int>& objs);

private:
    void OnLeagueChanged();
    void QuestChestTaken(const std::string& blockId);
    void CountKind(const framework::Quest& quest, int unitId);
    void Raise(QuestType type, std::int64_t count);
    std::vector<framework::QuestPtr> GetActiveQuestsOfType(QuestType type) const;

    framework::QuestsFeature& quests;
};

}  // namespace game
