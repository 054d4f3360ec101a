#pragma once

#include <cstdint>
#include <vector>

#include "engine/data/JsonView.h"
#include "remote/GameServer.h"

namespace framework::leagues {

// The rules of leagues in which players compete in small groups, as a server gives them.
class LeagueData {
public:
    LeagueData() = default;
    explicit LeagueData(engine::JsonView json);

    bool enabled = false;
    std::int64_t invalidateInterval = 0, firstRewardDelay = 0, ongoingRewardDelay = 0;  // seconds
    int playerCountInLeague = 0;
    std::vector<remote::ServerPlayer> fakePlayers;  // fill up a league that has too few
};

}  // namespace framework::leagues
