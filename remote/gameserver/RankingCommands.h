#pragma once

#include <optional>
#include <string>

#include "remote/Command.h"
#include "remote/gameserver/Player.h"
#include "remote/gameserver/Ranking.h"

namespace remote {

struct ActivateLeagues : Command<gameServer, "player/activate-leagues", Flag<"success">> {
    void Describe(Form& form) {
        form.Sign(Player(playerId), score);
        form("player_id", playerId)("score", score);
    }

    std::string playerId;
    double score = 0;
};

struct GetLeague : Command<gameServer, "player/get-league", LeagueResponse> {
    void Describe(Form& form) { form("player_id", currentUserId); }

    std::optional<std::string> currentUserId;
};

struct GetUsersTop : Command<gameServer, "top/get-timed-top", UserTopResponse> {
    void Describe(Form& form) {
        form("player_id", playerId)("type", timeType)("page", page)("country", country);
        form.Need(timeType);
        form.Sign(Player(playerId));
    }

    std::string playerId, timeType;  // "all_time", "weekly", "daily"
    std::optional<int> page;
    std::optional<std::string> country;  // empty: the whole world
};

}  // namespace remote
