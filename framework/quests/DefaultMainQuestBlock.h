#pragma once

#include "framework/quests/BaseQuestBlock.h"

namespace framework {

// A story: each quest makes room for those that wait for it, and never comes back.
class DefaultMainQuestBlock : public BaseQuestBlock {
public:
    bool ActivateNewQuests() override;
    bool TakeReward(const Quest& quest) override;
};

}  // namespace framework
