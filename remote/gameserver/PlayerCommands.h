#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "remote/Command.h"
#include "remote/gameserver/Player.h"

namespace remote {

struct NewPlayer {
    void Describe(engine::Archive& archive);

    std::string id, privateKey;  // the key signs this player's later requests
};

struct CreatePlayer : Command<gameServer, "player/create", NewPlayer> {
    void Describe(Form& form) {
        form.Sign();
        form("player_id", known)("inviter", inviter);
    }

    // The player's id so far, if he has one. Only services inside his own game let him keep it.
    std::optional<std::string> known;
    std::optional<std::string> inviter;
};

struct UpdatePlayerData {
    void Describe(engine::Archive& archive);

    std::string RecalcId;
    double Score = 0;
};

struct UpdatePlayer : Command<gameServer, "player/update", UpdatePlayerData> {
    void Describe(Form& form) {
        form.Sign(Player(id), score);
        form("Player[player_id]", id)("Player[nick]", nick)("Player[and_token]", token)("Player[icon]", icon);
        form("Player[country]", country)("Player[crystals]", hardCurrency)("Player[score]", score);
        form("Player[data]", data)("Player[soc]", networks);
        form.SenderFacts(service.own);
        form("recalc_id", recalcId)("update_id", updateId);
    }

    std::string id;
    std::optional<std::string> nick, token, icon, country;
    std::int64_t hardCurrency = 0;
    double score = 0;
    engine::Json data;
    std::vector<SocialNetworkData> networks;
    std::optional<std::string> recalcId;
    std::string updateId;
};

struct PlayersFound {
    void Describe(engine::Archive& archive);

    std::vector<ServerPlayer> players;
};

struct GetPlayersByIds : Command<gameServer, "player/getByIds", PlayersFound> {
    void Describe(Form& form) { form("curuser_id", currentUserId)("player_ids", ids); }

    std::optional<std::string> currentUserId;
    std::vector<std::string> ids;
};

struct GetPlayersBySocialIds : Command<gameServer, "player/getBySoc", PlayersFound> {
    void Describe(Form& form) { form("network", network)("soc_id", socialIds); }

    std::string network;
    std::vector<std::string> socialIds;
};

}  // namespace remote
