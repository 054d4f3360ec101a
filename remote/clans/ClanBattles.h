#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "remote/Command.h"
#include "remote/clans/Clan.h"

namespace remote {

// The usual number of clans that fight each other in a battle, and one more: if one clan is left over, it joins a
// full battle.
inline constexpr int clansOfABattle = 6, mostClansOfABattle = clansOfABattle + 1;

struct BattleClanData {
    void Describe(engine::Archive& archive);

    std::string id;
    double Score = 0;
    std::int64_t UpdateTime = 0;
};

struct Battle {
    void Describe(engine::Archive& archive);

    std::int64_t id = 0, StartDate = 0, EndDate = 0;  // the times are in Unix seconds
    // Only victories until this moment count. Devices can report them until EndDate, in case they are offline. 0:
    // victories count until EndDate.
    std::int64_t LastVictory = 0;
    std::vector<BattleClanData> clansData;
};

struct BattleInfo {
    void Describe(engine::Archive& archive);

    std::optional<Battle> battle;
};

struct GetBattleInfo : Command<clans, "clan-user/battle-info", BattleInfo> {
    void Describe(Form& form) {
        form("battle_id", battleId);
        form.Sign(battleId);
    }

    std::int64_t battleId = 0;
};

struct BattleTopUsers {
    void Describe(engine::Archive& archive);

    std::vector<ClanUser> users;
};

struct GetBattleTopUsers : Command<clans, "clan-user/battle-top-users", BattleTopUsers> {
    void Describe(Form& form) {
        form("battle_id", battleId);
        form.Sign(battleId);
    }

    std::int64_t battleId = 0;
};

struct GrabBattleReward : Command<clans, "clan-user/grab-battle-reward", Flag<"success">> {
    void Describe(Form& form) {
        form("player_id", playerId)("battle_id", battleId);
        form.Sign(Player(playerId), battleId);
    }

    std::string playerId;
    std::int64_t battleId = 0;
};

}  // namespace remote
