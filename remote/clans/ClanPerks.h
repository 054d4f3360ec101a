#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "remote/Command.h"
#include "remote/clans/Clan.h"

namespace remote {

struct GetPerksAndSpheresAnswer {
    void Describe(engine::Archive& archive);

    int availablePerksCount = 0;
    // How many spheres members have won since the clan's last point for perks, and how many it needs for the next one.
    std::int64_t spheresCount = 0, maxSpheresCount = 0;
    int maxPerkLevel = 0;
};

struct GetPerksAndSpheres : Command<clans, "clan/get-perks", GetPerksAndSpheresAnswer> {
    void Describe(Form& form) {
        form("player_id", playerId);
        form.Sign(Player(playerId));
    }

    std::string playerId;
};

struct LevelUpPerkAnswer {
    void Describe(engine::Archive& archive);

    std::vector<GamePerk> activePerks;
};

struct LevelUpPerk : Command<clans, "clan/spend-perk", LevelUpPerkAnswer> {
    void Describe(Form& form) {
        form("player_id", playerId)("perk_id", perkId)("seen_level", seenLevel);
        form.Need(perkId < 0 ? std::string() : playerId);
        form.Sign(Player(playerId), perkId);
    }

    std::string playerId;
    std::int64_t perkId = 0;
    std::optional<int> seenLevel;  // the level that the player saw; another moderator may have raised it since
};

struct ResetPerks : Command<clans, "clan/reset-perks", Flag<"successful">> {
    void Describe(Form& form) {
        form("player_id", playerId)("seen_perks", seen);
        form.Sign(Player(playerId));
    }

    std::string playerId;
    std::vector<GamePerk> seen;  // the perks that the player saw and wants to take back; older games don't send them
};

struct PlayerPerkInfo {
    void Describe(engine::Archive& archive);

    std::string playerId;
    std::vector<GamePerk> activePerks;
};

struct PlayersPerks {
    void Describe(engine::Archive& archive);

    std::vector<PlayerPerkInfo> players;
};

struct GetUserPerksInfo : Command<clans, "clan-user/perk-list", PlayersPerks> {
    void Describe(Form& form) { form("player_ids", playerIds); }

    std::vector<std::string> playerIds;
};

}  // namespace remote
