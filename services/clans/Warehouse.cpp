#include "services/clans/Warehouse.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "services/Days.h"
#include "services/Rules.h"
#include "services/clans/Clans.h"

namespace services {

using FeedType = remote::ClanChatFeedItemType;

Warehouse::Warehouse(Clans& clans) : gifts(clans, "gifts", {"line", "requester_id"}), clans(clans), goods(clans) {}

void Warehouse::Describe(engine::Archive& archive) {
    Setting(archive, "request_life_time", wishLasts, {hour, 4 * week});
}

std::vector<Warehouse::Gift> Warehouse::WaitingFor(const std::string& playerId) {
    return gifts.Where("requester_id = ? and not taken", playerId);
}

remote::Flag<"requested"> Warehouse::Request(const remote::RequestResource& ask) {
    constexpr std::int64_t giftsKept = 3 * 24 * 3600;
    // Half of the pause that the game shows, because the device's clock may differ.
    const std::int64_t pause = clans.Numbers("clans.json")["warehouse"]["block_request_interval"].Long(28'800) / 2;
    Player player = clans.Member(ask.playerId);
    const double most = goods.MostOf(ask.resourceId);
    if (most == 0)
        throw Refusal{404, "Clans can't share this."};
    const double value = Within(1.0, ask.value, most);
    if (IsFresh(player.requestedAt, pause, clans.Now()))
        return {false};
    clans.chat.Write(player, FeedType::ResourceRequest, {.resourceId = ask.resourceId, .value = value});
    clans.Database().Run("delete from gifts where requester_id = ? and taken and date < ?", player.id,
                         clans.Now() - giftsKept);
    player.requestedAt = clans.Now();
    ++player.requested;
    clans.players.Put(player);
    return {true};
}

remote::ResourceTransition Warehouse::Give(const remote::SendResource& ask) {
    constexpr int missing = 9, expired = 12, limit = 13;
    constexpr int timesEach = 4;
    Player player = clans.Member(ask.playerId);
    std::optional<ClanChat::Line> line =
        clans.chat.lines.Find(engine::ToNumber<std::int64_t>(ask.requestId).value_or(0));
    if (!line || line->clanId != player.clanId || line->item.playerId == player.id ||
        line->item.type != static_cast<int>(FeedType::ResourceRequest) ||
        clans.players.Count("player_id = ? and clan_id = ?", line->item.playerId, player.clanId) == 0)
        throw Refusal{missing, "There is no such request."};
    if (clans.Now() - line->item.date > wishLasts)
        throw Refusal{expired, "This request is too old."};
    remote::ClanChatFeedInfo& wish = line->item.info;
    if (wish.value > goods.MostOf(wish.resourceId))  // the game data allowed more when this was requested
        throw Refusal{missing, "Clans can't share so much of this any more."};
    if (wish.currentValue >= wish.value ||  // the last gift may be larger than what is missing
        gifts.Count("line = ? and player_id = ?", line->item.id, player.id) >= timesEach)
        throw Refusal{limit, "The request is fulfilled, or this player has given his share."};
    wish.currentValue += Within(1.0, ask.value, std::max(1.0, wish.value / timesEach));
    clans.chat.lines.Put(*line);
    ++clans.ChangesOf(player.clanId).chat;
    gifts.Put({.id = gifts.NextNumber(clans.Now()),  // games ignore gifts whose numbers they know
               .line = line->item.id,
               .resourceId = wish.resourceId,
               .date = clans.Now(),
               .requesterId = line->item.playerId,
               .giverId = player.id,
               .value = ask.value});
    ++player.given;
    clans.players.Put(player);
    KeptClan clan = clans.Existing(player.clanId);
    ++clan.gifts;
    clans.clans.Put(clan);
    clans.Award(clan, "clan_gifts", clan.gifts);
    return {.resourceCollected = wish.currentValue, .part = static_cast<int>(ask.value)};
}

void Warehouse::Close(const Player& player) {
    const std::string his = " where clan_id = ? and player_id = ? and type = ? and cur_value < value";
    const int wish = static_cast<int>(FeedType::ResourceRequest);
    clans.Database().Run("delete from timeline" + his + " and cur_value = 0", player.clanId, player.id, wish);
    clans.Database().Run("update timeline set value = cur_value" + his, player.clanId, player.id, wish);
    ++clans.ChangesOf(player.clanId).chat;
}

remote::ResourceRequests Warehouse::Check(const remote::CheckResources& ask) {
    remote::ResourceRequests found;
    for (const Gift& gift : WaitingFor(ask.playerId)) {
        remote::ClanResourceRequest& request = found.requests[std::to_string(gift.line)];
        request.requestId = std::to_string(gift.line);
        request.requesterId = ask.playerId;
        request.resourceId = gift.resourceId;
        if (const std::optional<ClanChat::Line> line = clans.chat.lines.Find(gift.line)) {
            request.clanId = line->clanId;
            request.value = line->item.info.value;
            request.currentValue = line->item.info.currentValue;
            request.expireDate = line->item.date + wishLasts;
        }
        request.donations.push_back({std::to_string(gift.id), gift.giverId, gift.value, gift.resourceId});
    }
    return found;
}

// Succeeds again if the first answer was lost. The device knows gifts by their numbers, and takes each only once.
remote::Flag<"grabbed"> Warehouse::Grab(const remote::GrabIncomingDonations& ask) {
    constexpr std::size_t most = 100;
    Within<std::size_t>(0, ask.donationIds.size(), most);
    for (const std::string& id : ask.donationIds) {
        std::optional<Gift> gift = gifts.Find(engine::ToNumber<std::int64_t>(id).value_or(0));
        if (!gift)
            continue;  // collected days ago, and removed since
        if (gift->requesterId != ask.playerId)
            throw Refusal{404, "This gift is for somebody else."};
        gift->taken = true;
        gifts.Put(*gift);
    }
    return {true};
}

}  // namespace services
