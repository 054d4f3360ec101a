#include "framework/quests/MainQuestBlock.h"

#include <algorithm>

namespace framework {

// What comes later in the game's data stands later, too, whenever it has begun.
bool MainQuestBlock::ActivateNewQuests() {
    if (!QuestBlock::ActivateNewQuests())
        return false;
    std::ranges::sort(activeQuests, {}, [this](const QuestPtr& quest) {
        return std::ranges::find(config.quests, quest->Id(), &QuestConfig::id) - config.quests.begin();
    });
    return true;
}

bool MainQuestBlock::TakeReward(const Quest& quest) { return QuestBlock::TakeReward(quest) && DeactivateQuest(quest); }

}  // namespace framework
