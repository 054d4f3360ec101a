#include "framework/quests/DefaultMainQuestBlock.h"

#include <algorithm>

namespace framework {

// Also sorts the active quests in the order of the game's data, not of their start.
bool DefaultMainQuestBlock::ActivateNewQuests() {
    if (!BaseQuestBlock::ActivateNewQuests())
        return false;
    std::ranges::sort(activeQuests, {}, [this](const QuestPtr& quest) {
        return std::ranges::find(config.quests, quest->Id(), &QuestConfig::id) - config.quests.begin();
    });
    return true;
}

bool DefaultMainQuestBlock::TakeReward(const Quest& quest) {
    return BaseQuestBlock::TakeReward(quest) && DeactivateQuest(quest);
}

}  // namespace framework
