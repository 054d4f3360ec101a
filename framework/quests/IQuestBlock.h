#pragma once

#include <vector>

namespace framework {

enum class QuestRewardStatus { NotEnoughProgress, CanTake, Taken };

class IQuest {
public:
    virtual ~IQuest() = default;
    virtual framework::QuestRewardStatus QuestRewardStatus() const = 0;
};

// Quests that come and go together: those of a day, or a chain.
class IQuestBlock {
public:
    virtual ~IQuestBlock() = default;
    virtual std::vector<const IQuest*> ActiveQuests() const = 0;
};

}  // namespace framework
