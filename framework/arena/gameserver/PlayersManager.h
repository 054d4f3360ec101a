#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/JsonView.h"
#include "framework/arena/gameserver/LocalPlayer.h"
#include "remote/GameServer.h"

namespace framework {

// What players tell each other beside the common fields. It comes from anybody's device: what does not fit is left out.
struct PlayerGameData {
    double WeeklyScore = 0;
    std::int64_t WeeklySpheres = 0;
    std::string SubscriptionId, ClanJoinToken;
    std::optional<framework::ActiveBadge> ActiveBadge;
    std::map<std::string, PlayerBadge> UnlockedBadges;
};

// A player with those of his league.
struct PlayerFullInfo {
    remote::ServerPlayer player;
    std::vector<remote::ServerPlayer> leaguePlayers;
};

namespace PlayersManager {

// Numbers and texts that are missing stay as they were; badges are always those of the data.
void UpdateGameDataInServerPlayer(PlayerGameData& known, engine::JsonView data);

}  // namespace PlayersManager
}  // namespace framework
