#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Enums.h"
#include "engine/base/Json.h"
#include "remote/Command.h"
#include "remote/clans/Clan.h"

namespace remote {

enum class ClanChatFeedItemType {
    GlobalMessage = 301,
    UserKicked = 302,
    JoinRequest = 303,
    JoinConfirmed = 304,
    ResourceRequest = 305,
    ClanInTop = 308,
    UserPromoted = 309,
    UserDemoted = 310,
    Message = 311,
    UserLeft = 312,
    UserAccepted = 313,
    AdministrationMessage = 314,
    NewLeader = 315,
    RatingRise = 316,
    PhotoMessage = 317,
    StickerMessage = 319,
    SpendPerk = 320,
    SpentPerk = 321,
    PlayerBadge = 322,
    ClanBadge = 323,
};

}  // namespace remote

template <>
inline constexpr int engine::firstNamed<remote::ClanChatFeedItemType> = 300;

namespace remote {

struct PlayerScore {
    void Describe(engine::Archive& archive);

    std::string id;
    double score = 0;
};

// Each kind of entry uses its own part of these fields.
struct ClanChatFeedInfo {
    void Describe(engine::Archive& archive);
    bool operator==(const ClanChatFeedInfo&) const = default;
    bool IsAnswerMessage() const {
        return (!mentionedMessage.empty() || mentionedType != 0) && !mentionedPlayerId.empty();
    }
    bool IsAnswerMessageDeleted() const { return mentionedMessageId == 0; }

    std::string message, moderatorId;
    std::string mentionedPlayerId, mentionedMessage;  // whom this message answers or calls, and the answered text
    std::int64_t mentionedMessageId = -1;  // -1: this answers no message; 0: the answered message was deleted
    int mentionedType = 0;                 // the type of the answered entry, if it has no text of its own
    std::string requestId, stickerId, badgeId;
    std::int64_t resourceId = 0;
    // value: how much the player asks for; currentValue: how much he has been given
    double value = 0, currentValue = 0;
    std::int64_t place = 0, daysRemain = 0;
    std::int64_t perkId = 0, availablePoints = 0;
    int level = 0;
    engine::Json playerScores;  // in a NewLeader entry: a list of PlayerScore, for the best members of a week
};

struct ClanChatFeedItem {
    void Describe(engine::Archive& archive);
    bool operator==(const ClanChatFeedItem&) const = default;
    bool Is(ClanChatFeedItemType kind) const { return type == static_cast<int>(kind); }
    bool IsTextMessage() const { return Is(ClanChatFeedItemType::Message); }

    std::int64_t id = 0, date = 0;  // date: in Unix seconds
    std::string playerId;
    int type = 0;  // a ClanChatFeedItemType, or a newer type that this game doesn't know
    ClanChatFeedInfo info;
};

struct ClanChatFeed {
    void Describe(engine::Archive& archive);

    std::vector<ClanChatFeedItem> items;  // the newest first
    std::optional<ClanChatFeedItem> PinnedItem;
    int NewMessages = 0;
};

// Which entries of one kind the player wants to see. Status 0: none, 1: all. For requests for resources, 1 means
// only his own, and 2 all.
struct FeedFilter {
    void Describe(engine::Archive& archive);

    int ItemType = 0;
    int Status = 0;
};

struct GetTimeline : Command<clans, "clan/get-timeline", ClanChatFeed> {
    void Describe(Form& form) {
        form("player_id", playerId)("clan_id", clanId)("page", page)("filter", filters);
        form.Sign(playerId, clanId);
        form.Prove(Player(playerId));
    }

    std::string playerId, clanId;
    int page = 1;
    std::vector<FeedFilter> filters;
};

struct SendMessage : Command<clans, "clan-user/send-message", Flag<"sent_successful">> {
    void Describe(Form& form) {
        form("player_id", senderId)("sender_nick", senderNick)("message", message);
        form("mentioned_player", mentionedPlayerId)("mentioned_message_id", mentionedMessageId);
        form.Sign(Player(senderId));
    }

    std::string senderId, senderNick, message;
    std::optional<std::string> mentionedPlayerId;
    std::optional<std::int64_t> mentionedMessageId;
};

struct SendSticker : Command<clans, "clan-user/send-sticker", Flag<"successful">> {
    void Describe(Form& form) {
        form("player_id", playerId)("sticker_id", stickerId);
        form.Sign(Player(playerId));
    }

    std::string playerId, stickerId;
};

struct SendBadge : Command<clans, "clan-user/send-badge", Flag<"successful">> {
    void Describe(Form& form) {
        form("player_id", playerId)("badge_id", badgeId)("level", badgeLevel);
        form.Need(badgeId);
        form.Sign(Player(playerId));
    }

    std::string playerId, badgeId;
    int badgeLevel = 0;
};

struct PinMessage : Command<clans, "clan/stick-timeline", Flag<"successful">> {
    void Describe(Form& form) {
        form("player_id", playerId)("clan_id", clanId)("timeline_id", timelineId);
        form.Sign(Player(playerId));
    }

    std::string playerId, clanId;
    std::int64_t timelineId = 0;
};

struct UnpinMessage : Command<clans, "clan/unstick-timeline", Flag<"successful">> {
    void Describe(Form& form) {
        form("player_id", playerId)("clan_id", clanId);
        form.Sign(Player(playerId));
    }

    std::string playerId, clanId;
};

}  // namespace remote
