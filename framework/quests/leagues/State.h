#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Archive.h"
#include "foundation/Protected.h"
#include "remote/gameserver/Player.h"
#include "remote/gameserver/Ranking.h"

namespace framework::leagues {

// The player's standing in the league of a LeagueData. The save only contains how many rewards he has taken, their
// times, and whether leagues are open to him.
class State {
public:
    void Describe(engine::Archive& save) {
        save("rwrdTk", RewardTakenCount)("orwdTm", OldRewardTime)("rwrdTm", RewardTime);
        save("ileagact", IsLeaguesActivated);
    }

    std::int64_t LastUpdateTime = 0;
    foundation::PLong OldRewardTime, RewardTime;
    int RewardTakenCount = 0;
    std::vector<remote::ServerPlayer> PlayersList;
    std::int64_t LeagueNumber = 0;
    int LeagueType = 0;
    std::vector<int> FlagsDelta;
    std::vector<remote::LeagueBoundaries> LeagueBoundaries;
    bool IsLeaguesActivated = false;
};

using IState = const State;

}  // namespace framework::leagues
