/*
 * Lets a player join, leave or delete a clan, call a member or switch pushes, and lets moderators
 * decide about members and requests to join. A command names the service, the path and the type of
 * the answer as arguments of Command; its Describe puts the fields into the form and then signs
 * it. Player(...) wraps the id of the one who acts, never of the one acted on, so a new command
 * must pick the right id for it.
 */
#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/base/Json.h"
#include "remote/Command.h"
#include "remote/Entries.h"
#include "remote/clans/Clan.h"

namespace remote {

struct JoinToClan : Command<clans, "clan-user/join-clan", Flag<"successful">> {
    void Describe(Form& form) {
        form.ExtraFields(gameData);
        form("player_id", playerId)("clan_id", clanId)("score", score);
        form.Sign(Player(playerId), clanId);
    }

    std::string playerId, clanId;
    double score = 0;
    engine::Json gameData;
};

struct LeaveClan : Command<clans, "clan-user/leave-clan", Flag<"successful">> {
    void Describe(Form& form) {
        form("player_id", playerId)("clan_id", clanId);
        form.Sign(Player(playerId), clanId);
    }

    std::string playerId, clanId;
};

struct DeleteClan : Command<clans, "clan/delete", Flag<"successful">> {
    void Describe(Form& form) {
        // The key "admin_id" holds the leader here, while in Moderate the same key holds a
        // moderator.
        form("clan_id", clanId)("admin_id", leaderId);
        // One condition covers both ids, so an empty leaderId and an empty clanId give the same
        // message.
        form.Demand(!leaderId.empty() && !clanId.empty(), "Incorrect input data");
        form.Sign(Player(leaderId), clanId);
    }

    std::string leaderId, clanId;
};

// A moderator's decision about a member, or about a player who asks to join.
template <Text path>
struct Moderate : Command<clans, path, Flag<"successful">> {
    void Describe(Form& form) {
        form("player_id", playerId)("admin_id", moderatorId)("clan_id", clanId)("seen_role", seenRole);
        form.Need(playerId);
        // The clan comes before the acting player here, while JoinToClan, LeaveClan and DeleteClan
        // sign the player first.
        form.Sign(clanId, Player(moderatorId));
    }

    std::string playerId, moderatorId, clanId;
    std::optional<int> seenRole;  // the ClanRole that the moderator saw when he decided
};
using KickFromClan = Moderate<"clan-user/kick-user">;
using PromoteUser = Moderate<"clan-user/promote-user">;  // accepts a request to join, or makes a member a moderator
using DemoteUser = Moderate<"clan-user/demote-user">;

struct IncomingPlayers {
    void Describe(engine::Archive& archive);

    std::map<std::string, ClanUser> players;
};

// Signs the moderator's plain id and gives Player(moderatorId) to Prove, as PingPlayer does with
// its sender; the other commands here give Player(...) to Sign itself.
struct GetIncomingPlayers : Command<clans, "clan/incoming-players", IncomingPlayers> {
    void Describe(Form& form) {
        form("admin_id", moderatorId)("clan_id", clanId);
        form.Sign(clanId, moderatorId);
        form.Prove(Player(moderatorId));
    }

    std::string moderatorId, clanId;
};

struct SwitchPushes : Command<clans, "clan-user/accept-pushes", Flag<"sent_successful">> {
    void Describe(Form& form) {
        form("player_id", playerId);
        Number(form, "accept", pushStatus, PushType::OnlyAnswers);
        form.Demand(!playerId.empty(), "Incorrect input data");
        form.Sign(Player(playerId));
    }

    std::string playerId;
    // Starts as Disabled, so a command for which the caller sets only playerId sends Disabled.
    PushType pushStatus = PushType::Disabled;
};

struct PingPlayer : Command<clans, "clan-user/ping", Flag<"ping_sent">> {
    void Describe(Form& form) {
        // Keys and fields cross here: "player_id" carries senderId, while the field playerId goes
        // out as "receiver_id".
        form("receiver_id", playerId)("player_id", senderId)("clan_id", clanId);
        form("receiver_nick", playerNick)("sender_nick", senderNick);
        form.Need(clanId);
        form.Sign(senderId, playerId);
        form.Prove(Player(senderId));
    }

    std::string playerId, senderId, clanId;  // playerId: the member whom the sender calls in the clan's chat
    std::optional<std::string> playerNick, senderNick;
};

}  // namespace remote
