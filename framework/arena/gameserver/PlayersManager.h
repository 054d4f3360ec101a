#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/JsonView.h"
#include "framework/arena/gameserver/LocalPlayer.h"
#include "remote/gameserver/Player.h"

namespace framework {

// The content of remote::ServerPlayer::Data. It comes from the players' devices, so invalid values are ignored.
struct PlayerGameData {
    double WeeklyScore = 0;
    std::int64_t WeeklySpheres = 0;
    std::string SubscriptionId, ClanJoinToken;
    std::optional<framework::ActiveBadge> ActiveBadge;
    std::map<std::string, PlayerBadge> UnlockedBadges;
};

struct PlayerFullInfo {
    remote::ServerPlayer player;
    std::vector<remote::ServerPlayer> leaguePlayers;
};

namespace PlayersManager {

// Numbers and texts that `data` leaves out stay as they were; badges are always replaced.
void UpdateGameDataInServerPlayer(PlayerGameData& known, engine::JsonView data);

}  // namespace PlayersManager
}  // namespace framework
