#pragma once

#include <cstdint>

namespace framework {

// One of a stage's two rewards: for everybody, or for who has bought the pass.
class BattlePassLevelInfo {
public:
    bool IsPaid = false;
    int Level = 0;
};

// What the game hands out for a stage.
class BattlePassRewardInfo {
public:
    int Type = 0;  // the game knows what it is
    int Id = 0;    // of the unit, if it is one
    std::int64_t Count = 0;
};

enum class BattlePassRewardType { NoneOrTaken, Base, Alternative };

}  // namespace framework
