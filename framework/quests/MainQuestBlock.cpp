#include "framework/quests/MainQuestBlock.h"

namespace framework {

bool MainQuestBlock::TakeReward(const Quest& quest) {
    if (!QuestBlock::TakeReward(quest))
        return false;
    std::erase_if(activeQuests, [&](const QuestPtr& one) { return one.get() == &quest; });
    return true;
}

}  // namespace framework
