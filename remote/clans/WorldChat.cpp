/*
 * Maps the entries of the chat between clans to their keys, from the feed through each item to its
 * info.
 */
#include "remote/clans/WorldChat.h"

#include "remote/Entries.h"

namespace remote {

void GlobalChatFeedInfo::Describe(engine::Archive& archive) {
    archive("message", message)("text", text)("clan_id", clanId)("title", clanTitle)("icon", clanIcon);
    archive("country", clanCountry)("amount_users", clanAmountUsers)("local_place", clanLocalPlace);
    archive("join_requirement", clanJoinRequirement);
}

void GlobalChatFeedItem::Describe(engine::Archive& archive) {
    archive("id", id)("player_id", playerId)("date", date)("clan_id", clanId)("clan_title", clanTitle);
    // The field info goes under "message", and inside it another "message" holds the player's
    // text, so the two mustn't be mixed up.
    archive("clan_icon", clanIcon)("type", type)("message", info)("clan_deleted", clanDeleted);
}

void GlobalChatFeed::Describe(engine::Archive& archive) { Entries(archive, "messages", items); }

}  // namespace remote
