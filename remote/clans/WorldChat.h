/*
 * Reads and posts messages in the chat that reaches beyond one clan. GetGlobalTimeline and
 * GetRegionTimeline differ in the country but share the answer GlobalChatFeed, and both count
 * pages from 1. SendGlobalMessage posts a text, and SendClan advertises a clan. The type of an
 * item tells which fields of its GlobalChatFeedInfo count.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "remote/Command.h"
#include "remote/clans/Clan.h"

namespace remote {

// These numbers overlap with those of the clan's own chat: 302 is ClanMessage here but UserKicked
// in ClanChatFeedItemType, so a type must be compared only with the enum of its own chat.
enum class GlobalChatFeedItemType { GlobalMessage = 301, ClanMessage = 302 };

struct GlobalChatFeedInfo {
    void Describe(engine::Archive& archive);

    std::string message;  // only for a player's message
    std::string text;     // only for the advertisement of a clan
    std::int64_t clanId = -1;
    std::string clanTitle, clanIcon;  // framework::Icon as text
    std::string clanCountry;
    int clanAmountUsers = -1, clanLocalPlace = -1;
    std::int64_t clanJoinRequirement = -1;
};

struct GlobalChatFeedItem {
    void Describe(engine::Archive& archive);
    // False for an advertisement and also for an unknown type such as 305, so an item that isn't a
    // text isn't surely an advertisement.
    bool IsTextMessage() const { return type == static_cast<int>(GlobalChatFeedItemType::GlobalMessage); }
    // Only -1 means that there is no clan; an id of 0 would count as one.
    bool UserInClan() const { return clanId != -1; }
    // Any number but 1, such as the default 0, counts as not deleted.
    bool ClanDeleted() const { return clanDeleted == 1; }

    std::int64_t id = 0, date = 0;  // date: in Unix seconds
    std::string playerId;
    std::int64_t clanId = -1;         // the sender's clan; -1 if he has none
    std::string clanTitle, clanIcon;  // framework::Icon as text
    int type = 0;                     // a GlobalChatFeedItemType, or a newer type that this game doesn't know
    GlobalChatFeedInfo info;
    int clanDeleted = 0;
};

struct GlobalChatFeed {
    void Describe(engine::Archive& archive);

    std::vector<GlobalChatFeedItem> items;  // the newest first
};

struct GetGlobalTimeline : Command<clans, "chat/read-all", GlobalChatFeed> {
    void Describe(Form& form) {
        form("player_id", playerId)("page", page);
        form.Sign(Player(playerId));
    }

    std::string playerId;
    int page = 1;
};

struct GetRegionTimeline : Command<clans, "chat/read-region", GlobalChatFeed> {
    void Describe(Form& form) {
        form("player_id", playerId)("country", country)("page", page);
        form.Sign(Player(playerId), country);
    }

    std::string playerId, country;
    int page = 1;
};

struct SendGlobalMessage : Command<clans, "chat/send", Flag<"successful">> {
    void Describe(Form& form) {
        form("player_id", senderId)("country", country)("message", message);
        form.Need(message);
        form.Sign(Player(senderId), country);
    }

    std::string senderId, country, message;
};

struct SendClan : Command<clans, "chat/send-clan", Flag<"successful">> {
    void Describe(Form& form) {
        form("player_id", playerId)("country", country)("message", message);
        // Here the country must be filled and the message may be absent, while SendGlobalMessage
        // checks the message and not the country.
        form.Need(country);
        form.Sign(Player(playerId));
    }

    std::string playerId, country;
    std::optional<std::string> message;
};

}  // namespace remote
