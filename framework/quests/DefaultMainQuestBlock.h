#pragma once

#include "framework/quests/BaseQuestBlock.h"

namespace framework {

// A story: completing a quest makes room for those that follow it. Each quest comes only once.
class DefaultMainQuestBlock : public BaseQuestBlock {
public:
    bool ActivateNewQuests() override;
    bool TakeReward(const Quest& quest) override;
};

}  // namespace framework
