#pragma once

#include "framework/quests/QuestBlock.h"

namespace framework {

// A story: each quest makes room for those that wait for it, and never comes back.
class MainQuestBlock : public QuestBlock {
public:
    bool ActivateNewQuests() override;
    bool TakeReward(const Quest& quest) override;
};

}  // namespace framework
