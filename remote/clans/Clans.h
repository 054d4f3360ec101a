#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "remote/Command.h"
#include "remote/clans/Clan.h"

namespace remote {

struct ClanView {
    void Describe(engine::Archive& archive);

    Clan clan;
    std::optional<std::vector<ClanBadge>> badges;
    engine::Json told;  // the clan as the service has sent it; Clan::FromJson must know which values are missing
};

struct GetClan : Command<clans, "clan/view", ClanView> {
    void Describe(Form& form) {
        form("id", clanId);
        form.Sign(clanId);
    }

    std::string clanId;
};

struct ClanData {
    void Describe(engine::Archive& archive);

    std::string id, title;
    engine::Json icon;
};

struct PlayersClanDataUnion {
    void Describe(engine::Archive& archive);
    const ClanData* GetClanDataByPlayerId(const std::string& playerId) const {
        const auto found = indexByPlayerId.find(playerId);
        const bool isThere = found != indexByPlayerId.end() && found->second >= 0 &&
                             found->second < static_cast<std::int64_t>(clansData.size());
        return isThere ? &clansData[static_cast<std::size_t>(found->second)] : nullptr;
    }

    std::vector<ClanData> clansData;
    std::map<std::string, std::int64_t> indexByPlayerId;
};

struct GetClansByPlayersIds : Command<clans, "clan/get-players-clans", PlayersClanDataUnion> {
    void Describe(Form& form) { form("ids", ids); }

    std::vector<std::string> ids;
};

struct CreateClan : Command<clans, "clan/create", Clan> {
    void Describe(Form& form) {
        form.ExtraFields(gameData);
        form("clan[player_id]", leaderId)("clan", clan);
        form.Sign(Player(leaderId));
    }

    std::string leaderId;
    ClanProfile clan;
    engine::Json gameData;
};

struct ClanUpdated {
    void Describe(engine::Archive& archive);

    bool done = false;
    std::optional<Clan> clan;
};

struct UpdateClan : Command<clans, "clan/update", ClanUpdated> {
    void Describe(Form& form) {
        form("admin_id", leaderId)("clan[id]", clanId)("clan", clan)("seen", seen);
        form.Demand(!leaderId.empty() && !clanId.empty(), "Incorrect input data");
        form.Sign(clanId, Player(leaderId));
    }

    std::string leaderId, clanId;
    ClanProfile clan;
    // The profile that the player saw. Fields that he hasn't changed keep their present value.
    std::optional<ClanProfile> seen;
};

struct GetClanUser : Command<clans, "clan-user/view", ClanUserAnswer> {
    void Describe(Form& form) {
        form("player_id", playerId)("cur_player_id", askingId);
        if (playerId == askingId)
            form.Sign(Player(playerId));
        else
            form.Sign(playerId);
    }

    std::string playerId, askingId;
};

struct ClanTop {
    void Describe(engine::Archive& archive);

    std::int64_t rewardDate = 0;
    int rewardPlace = 0;
};

struct PlayerMainInfo {
    void Describe(engine::Archive& archive);

    // lastEntry: the newest entry of the clan's chat that the player has seen. unread: newer entries by others.
    std::int64_t lastEntry = 0, unread = 0;
    std::int64_t donationsAmount = 0;
    std::int64_t nextBattleTime = -1;  // Unix seconds; -1: none for this player
    bool haveBattle = false;
    std::int64_t globalChatUnread = 0;
    std::vector<std::int64_t> givenResources;
    std::vector<GamePerk> activePerks;
    ClanTop clanTop;
    engine::Json events;
};

struct GetUserMainInfo : Command<clans, "clan-user/main-info", PlayerMainInfo> {
    void Describe(Form& form) {
        form("player_id", playerId)("with_top_reward", needTopReward)("last_chat_id", globalChatLastMessageId);
        form.Sign(playerId);
        form.Prove(Player(playerId));
    }

    std::string playerId;
    int needTopReward = 1;
    std::int64_t globalChatLastMessageId = 0;
};

// The games of a clan's members request these numbers every few seconds, and load the rest when a number has changed.
struct ClanCounters {
    void Describe(engine::Archive& archive);

    std::string clanId;     // the player's clan, or the one that he asks to join; empty if there is none
    int role = 0;           // a ClanRole
    std::int64_t clan = 0;  // grows with each change of members, requests to join, profile, perks or badges
    std::int64_t chat = 0;
    std::int64_t donations = 0;  // gifts that wait for the player
    std::int64_t cups = 0;       // grows with each change of the members' points in the arena
    std::int64_t battle = -1;
    double battlePoints = 0;  // the sum of the points of all clans in the battle
    std::int64_t world = 0;
};

struct GetClanCounters : Command<clans, "clan-user/counters", ClanCounters> {
    void Describe(Form& form) {
        form("player_id", playerId);
        form.Sign(Player(playerId));
    }

    std::string playerId;
};

struct UpdateScoreAnswer {
    void Describe(engine::Archive& archive);

    bool scoreUpdated = false;
    double clanScore = 0;
};

struct UpdateScore : Command<clans, "clan-user/update-score", UpdateScoreAnswer> {
    void Describe(Form& form) {
        form.ExtraFields(gameData);
        form("player_id", playerId)("clan_id", clanId)("score", score)("spheres_count", spheres);
        form("spheres_weekly_count", weeklySpheres);
        form.Sign(Player(playerId), clanId, score);
    }

    std::string playerId, clanId;
    double score = 0;
    std::int64_t spheres = 0, weeklySpheres = 0;
    engine::Json gameData;
};

}  // namespace remote
