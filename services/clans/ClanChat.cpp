#include "services/clans/ClanChat.h"

#include <algorithm>
#include <limits>
#include <string>

#include "services/Rules.h"
#include "services/clans/Clans.h"

namespace services {

using remote::ClanRole;
using FeedType = remote::ClanChatFeedItemType;

static constexpr std::int64_t Bit(int type) { return 1LL << (type - 300); }
static constexpr std::int64_t Bit(FeedType type) { return Bit(static_cast<int>(type)); }
// The kinds of entries that the chat doesn't show. Requests to join have their own page.
static constexpr std::int64_t neverShown =
    Bit(FeedType::JoinRequest) | Bit(FeedType::RatingRise) | Bit(FeedType::PhotoMessage);

ClanChat::ClanChat(Clans& clans) : lines(clans, "timeline", {"clan_id, id", "player_id, badge_id"}), clans(clans) {}

void ClanChat::Describe(engine::Archive& archive) { Setting(archive, "messages_kept", messagesKept, {20, 10'000}); }

std::int64_t ClanChat::Unread(const Player& player) {
    return lines.Count(
        "clan_id = ?1 and id > ?2 and (player_id <> ?3 or admin_id not in ('', ?3)) and ?4 & (1 << (type - 300)) = 0",
        player.clanId, player.read, player.id, neverShown);
}

void ClanChat::Skip(Player& player) {
    for (const Line& newest : lines.Where("clan_id = ? order by id desc limit 1", player.clanId))
        player.read = newest.item.id;
}

// Marks the returned entries as read.
remote::ClanChatFeed ClanChat::Timeline(const remote::GetTimeline& ask) {
    constexpr int onlyOwn = 1;
    constexpr std::int64_t newest = std::numeric_limits<std::int64_t>::max();
    Player player = clans.Member(ask.playerId, ask.clanId, ClanRole::Member, Clans::lookAnew);
    std::int64_t hidden = neverShown, ownAlone = 0;
    for (const remote::FeedFilter& filter : ask.filters)
        if (filter.ItemType > 300 && filter.ItemType < 360) {
            if (filter.Status == 0)
                hidden |= Bit(filter.ItemType);
            else if (filter.Status == onlyOwn && filter.ItemType == static_cast<int>(FeedType::ResourceRequest))
                ownAlone = Bit(filter.ItemType);
        }
    static const std::string seen =
        "clan_id = ? and ? & (1 << (type - 300)) = 0 and (player_id = ? or ? & (1 << (type - 300)) = 0)";
    const auto shown = [](Line line) {
        line.item.info.requestId = std::to_string(line.item.id);
        return line.item;
    };
    Bookmark& mark = bookmarks[player.id];
    const bool goesOn = ask.page > 1 && ask.page == mark.next && std::tie(ask.clanId, hidden, ownAlone) == mark.What();
    remote::ClanChatFeed feed;
    for (const Line& line :
         lines.Where(seen + " and id < ? order by id desc limit ? offset ?", ask.clanId, hidden, player.id, ownAlone,
                     goesOn ? mark.oldest : newest, onAPage, goesOn ? 0 : FirstOf(ask.page)))
        feed.items.push_back(shown(line));
    if (!feed.items.empty())
        mark = {ask.clanId, hidden, ownAlone, feed.items.back().id, ask.page + std::int64_t{1}};
    feed.NewMessages =
        static_cast<int>(lines.Count(seen + " and id > ?", ask.clanId, hidden, player.id, ownAlone, player.read));
    if (const std::optional<Line> pinned = lines.Find(clans.Existing(ask.clanId).pinned))
        feed.PinnedItem = shown(*pinned);
    if (!feed.items.empty() && feed.items[0].id > player.read) {
        player.read = feed.items[0].id;
        clans.players.Put(player);
    }
    return feed;
}

bool ClanChat::MayTalk(Player& player) {
    constexpr int pause = 2;  // seconds
    if (IsFresh(player.talked, pause, clans.Now()))
        return false;
    player.talked = clans.Now();
    clans.players.Put(player);
    return true;
}

// The quoted message and its author are taken from the timeline. If that message is gone, only the author whom the
// request names is kept.
remote::Flag<"sent_successful"> ClanChat::Say(const remote::SendMessage& ask) {
    Player player = clans.Member(ask.senderId, {}, ClanRole::Member, Clans::lookAnew);
    remote::ClanChatFeedInfo info{.message = CleanLine(ask.message, 200, 1)};
    if (ask.mentionedPlayerId) {
        constexpr int most = 80;
        const std::optional<Line> answered = lines.Find(ask.mentionedMessageId.value_or(0));
        const bool isThere = answered && answered->clanId == player.clanId;
        info.mentionedMessageId = isThere ? answered->item.id : 0;
        info.mentionedPlayerId = isThere ? answered->item.playerId : CleanLine(*ask.mentionedPlayerId, 20);
        info.mentionedMessage = isThere ? CleanLine(answered->item.info.message, most) : std::string();
        info.mentionedType = isThere && info.mentionedMessage.empty() ? answered->item.type : 0;
    }
    if (!MayTalk(player))
        return {false};
    Write(player, FeedType::Message, info);
    return {true};
}

remote::Flag<"successful"> ClanChat::Stick(const remote::SendSticker& ask) {
    Player player = clans.Member(ask.playerId, {}, ClanRole::Member, Clans::lookAnew);
    const std::string sticker = CleanLine(ask.stickerId, 40, 1);
    if (!MayTalk(player))
        return {false};
    Write(player, FeedType::StickerMessage, {.stickerId = sticker});
    return {true};
}

// Ignores a level that was already announced, because a game that was killed may report its badge again, even in
// another clan.
remote::Flag<"successful"> ClanChat::Show(const remote::SendBadge& ask) {
    constexpr int most = 1'000;
    const Player player = clans.Member(ask.playerId);
    const std::string badge = CleanLine(ask.badgeId, 60, 1);
    const int level = Within(1, ask.badgeLevel, most);
    if (lines.Count("player_id = ? and badge_id = ? and level >= ?", player.id, badge, level) == 0)
        Write(player, FeedType::PlayerBadge, {.badgeId = badge, .level = level});
    return {true};
}

remote::Flag<"successful"> ClanChat::Pin(const remote::PinMessage& ask) {
    clans.Member(ask.playerId, ask.clanId, ClanRole::Moderator);
    const std::optional<Line> line = lines.Find(ask.timelineId);
    if (!line || line->clanId != ask.clanId)
        return {false};
    KeptClan clan = clans.Existing(ask.clanId);
    clan.pinned = ask.timelineId;
    clans.clans.Put(clan);
    ++clans.ChangesOf(ask.clanId).chat;
    return {true};
}

remote::Flag<"successful"> ClanChat::Unpin(const remote::UnpinMessage& ask) {
    clans.Member(ask.playerId, ask.clanId, ClanRole::Moderator);
    KeptClan clan = clans.Existing(ask.clanId);
    clan.pinned = 0;
    clans.clans.Put(clan);
    ++clans.ChangesOf(ask.clanId).chat;
    return {true};
}

bool ClanChat::HasRecent(FeedType type, const Player& player, std::int64_t seconds, int times) {
    return lines.Count("clan_id = ? and type = ? and player_id = ? and date > ?", player.clanId, static_cast<int>(type),
                       player.id, clans.Now() - seconds) >= times;
}

// Players who join and leave again and again aren't announced each time. Requests for resources stay until they are
// fulfilled or expired, even if the clan talks a lot.
void ClanChat::Write(const Player& player, FeedType type, const remote::ClanChatFeedInfo& info) {
    constexpr int minute = 60, mostNews = 10;
    const bool isNews = type != FeedType::Message && type != FeedType::StickerMessage && !player.id.empty();
    if (isQuiet || (Bit(type) & neverShown) != 0 || (isNews && HasRecent(type, player, minute, mostNews)))
        return;
    // The entry's number is never used again, because a late gift names its request by it.
    lines.Put({.item = {.id = lines.NextNumber(clans.Now()),
                        .date = clans.Now(),
                        .playerId = player.id,
                        .type = static_cast<int>(type),
                        .info = info},
               .clanId = player.clanId});
    ++clans.ChangesOf(player.clanId).chat;
    clans.Database().Run(
        "delete from timeline where clan_id = ?1 and id <= "
        "(select id from timeline where clan_id = ?1 order by id desc limit 1 offset ?2) "
        "and id <> (select pinned from clans where id = ?1) and not (type = ?3 and cur_value < value and date > ?4)",
        player.clanId, clans.Database().IsNearlyFull() ? messagesKept / 10 : messagesKept,
        static_cast<int>(FeedType::ResourceRequest), clans.Now() - clans.warehouse.wishLasts);
}

}  // namespace services
