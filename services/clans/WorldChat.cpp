#include "services/clans/WorldChat.h"

#include "engine/base/Text.h"
#include "engine/data/JsonText.h"
#include "services/Rules.h"
#include "services/clans/Clans.h"

namespace services {

using Kind = remote::GlobalChatFeedItemType;

WorldChat::WorldChat(Clans& clans) : lines(clans, "world_chat", {"country", "player_id"}), clans(clans) {}

remote::GlobalChatFeed WorldChat::Read(const remote::GetGlobalTimeline& ask) { return Page({}, ask.page); }
remote::GlobalChatFeed WorldChat::ReadRegion(const remote::GetRegionTimeline& ask) {
    return Page(ask.country, ask.page);
}

remote::GlobalChatFeed WorldChat::Page(const std::string& country, int page) {
    remote::GlobalChatFeed feed;
    for (const Line& line :
         lines.Where("? in ('', country) order by id desc limit ? offset ?", country, onAPage, FirstOf(page))) {
        remote::GlobalChatFeedItem item{.id = line.id, .date = line.date, .playerId = line.playerId, .type = line.type};
        item.clanId = line.clanId;
        item.clanTitle = line.clanTitle;
        item.clanIcon = line.clanIcon;
        const std::optional<Clans::Kept> clan =
            line.clanId < 0 ? std::nullopt : clans.clans.Find(std::to_string(line.clanId));
        item.clanDeleted = line.clanId >= 0 && !clan;
        if (line.type == static_cast<int>(Kind::GlobalMessage))
            item.info.message = line.text;
        else
            item.info.text = line.text;
        if (clan && line.type == static_cast<int>(Kind::ClanMessage)) {
            item.info.clanId = line.clanId;
            item.info.clanTitle = clan->Title;
            item.info.clanIcon = engine::WriteJson(clan->Icon);
            item.info.clanCountry = clan->Country;
            item.info.clanAmountUsers = clan->members;
            item.info.clanLocalPlace = static_cast<int>(clans.tops.Place(*clan, true));
            item.info.clanJoinRequirement = static_cast<std::int64_t>(clan->JoinRequirement);
        }
        feed.items.push_back(std::move(item));
    }
    return feed;
}

remote::Flag<"successful"> WorldChat::Say(const remote::SendGlobalMessage& ask) {
    return {Write(ask.senderId, ask.country, Kind::GlobalMessage, CleanLine(ask.message, 200, 1))};
}

remote::Flag<"successful"> WorldChat::Praise(const remote::SendClan& ask) {
    clans.Member(ask.playerId);
    return {Write(ask.playerId, ask.country, Kind::ClanMessage, CleanLine(ask.message.value_or(""), 200))};
}

bool WorldChat::Write(const std::string& playerId, const std::string& country, Kind type, const std::string& text) {
    const std::optional<Player> player = clans.players.Find(playerId);
    if (!player)
        throw Refusal{Clans::lookAnew, "Nobody knows this player."};
    if (lines.Count("player_id = ? and date > ?", playerId, clans.Now() - pause) > 0)
        return false;
    Line line{.date = clans.Now(), .playerId = playerId, .country = CleanLine(country, 3, 1), .text = text};
    line.type = static_cast<int>(type);
    if (player->role > 0) {
        const Clans::Kept clan = *clans.clans.Find(player->clanId);
        line.clanId = engine::ToNumber<std::int64_t>(clan.id).value_or(-1);
        line.clanTitle = clan.Title;
        line.clanIcon = engine::WriteJson(clan.Icon);
    }
    const std::int64_t newest = lines.Put(line);
    clans.Database().Run("delete from world_chat where id <= ?", newest - messagesKept);
    return true;
}

std::int64_t WorldChat::Newest() { return lines.Read<std::int64_t>("coalesce(max(id), 0)", "true").at(0); }

std::int64_t WorldChat::Unread(const std::string& playerId, std::int64_t seen) {
    return lines.Count("id > ? and player_id <> ?", seen, playerId);
}

}  // namespace services
