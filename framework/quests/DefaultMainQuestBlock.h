#pragma once

#include "framework/quests/BaseQuestBlock.h"

namespace framework {

// The quests of a story: each disappears when its reward is taken, and those that follow it can start.
class DefaultMainQuestBlock : public BaseQuestBlock {
public:
    bool ActivateNewQuests() override;
    bool TakeReward(const Quest& quest) override;
};

}  // namespace framework
