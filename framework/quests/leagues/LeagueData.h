#pragma once

#include <cstdint>
#include <vector>

#include "engine/data/JsonView.h"
#include "remote/gameserver/Player.h"

namespace framework::leagues {

// The rules of leagues in which players compete in small groups, as a server would send them. This game has no such
// leagues.
class LeagueData {
public:
    LeagueData() = default;
    explicit LeagueData(engine::JsonView json);

    bool enabled = false;
    std::int64_t invalidateInterval = 0, firstRewardDelay = 0, ongoingRewardDelay = 0;  // seconds
    int playerCountInLeague = 0;
    std::vector<remote::ServerPlayer> fakePlayers;  // added to leagues that have too few players
};

}  // namespace framework::leagues
