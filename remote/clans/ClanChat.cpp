/*
 * Maps the clan chat's feed, its entries and the filters for them to named keys. ClanChatFeed
 * hands each entry to ClanChatFeedItem, which hands its "info" to ClanChatFeedInfo.
 */
#include "remote/clans/ClanChat.h"

#include "remote/Entries.h"

namespace remote {

void PlayerScore::Describe(engine::Archive& archive) { archive("player_id", id)("score", score); }

// One flat list serves all kinds of entries, and the item's type tells which fields count. Some
// keys and fields differ in name: "admin_id" fills moderatorId, and "player_top" fills
// playerScores.
void ClanChatFeedInfo::Describe(engine::Archive& archive) {
    archive("message", message)("admin_id", moderatorId)("mentioned_player_id", mentionedPlayerId);
    archive("mentioned_message_id", mentionedMessageId)("mentioned_message", mentionedMessage);
    archive("mentioned_type", mentionedType);
    archive("request_id", requestId)("resource_id", resourceId)("value", value)("cur_value", currentValue);
    archive("place", place)("days_remain", daysRemain)("perk_id", perkId)("points", availablePoints);
    archive("level", level)("sticker_id", stickerId)("badge_id", badgeId)("player_top", playerScores);
}

void ClanChatFeedItem::Describe(engine::Archive& archive) {
    archive("id", id)("player_id", playerId)("date", date)("type", type)("info", info);
}

void ClanChatFeed::Describe(engine::Archive& archive) {
    Entries(archive, "timeline", items);
    Maybe(archive, "sticked", PinnedItem);
    archive("filtered_count", NewMessages);
}

void FeedFilter::Describe(engine::Archive& archive) { archive("type", ItemType)("state", Status); }

}  // namespace remote
