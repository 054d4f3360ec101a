#pragma once

#include <cstdint>

namespace framework {

// One of the two rewards of a battle pass stage: the free one, or the one for players who bought the pass.
class BattlePassLevelInfo {
public:
    bool IsPaid = false;
    int Level = 0;
};

class BattlePassRewardInfo {
public:
    int Type = 0;  // the kind of reward; the game defines the numbers
    int Id = 0;    // the id of the unit, if the reward consists of its cards
    std::int64_t Count = 0;
};

enum class BattlePassRewardType { NoneOrTaken, Base, Alternative };

}  // namespace framework
