#include "services/Referrals.h"

#include <algorithm>
#include <iterator>

#include "services/database/Store.h"

namespace services {

Referrals::Referrals() : LocalService(remote::referrals) {
    Answers(&Referrals::Link, &Referrals::Tell, &Referrals::Take);
}

// Returns no link, because the game makes the invitation itself (remote::OwnInvitation).
remote::InviteLink Referrals::Link(const remote::GetInviteLink&) { return {}; }

std::vector<Referrals::Arrival> Referrals::ArrivalsOf(const std::string& inviter) {
    std::vector<Arrival> all = Database().Read<Arrival>(
        "select inviter as player_id, player_id as friend, arrived as time from players where inviter = ? and arrived "
        "> 0",
        inviter);
    std::ranges::copy_if(arrivals, std::back_inserter(all),
                         [&](const Arrival& arrival) { return arrival.inviter == inviter; });
    return all;
}

remote::RewardedItem Referrals::ItemOf(const Arrival& arrival) {
    const std::string id = arrival.inviter + "-" + arrival.friendId;
    return {arrival.friendId, arrival.time, id, taken.Has(id)};
}

remote::RewardList Referrals::Tell(const remote::GetRewardList& ask) {
    remote::RewardList list;
    for (const Arrival& arrival : ArrivalsOf(ask.playerId))
        list.rewarded.push_back(ItemOf(arrival));
    for (const std::int64_t time :
         Database().Read<std::int64_t>("select time from players where inviter = ? and arrived = 0", ask.playerId))
        list.clicked.push_back({time});
    for (const Arrival& click : clicks)
        if (click.inviter == ask.playerId)
            list.clicked.push_back({click.time});
    return list;
}

// If a player asks again because the answer was lost, he gets the same answer.
remote::RewardGrant Referrals::Take(const remote::TakeReward& ask) {
    if (ask.key != ask.Signature())
        throw Refusal{403, "The signature is wrong."};
    remote::RewardGrant grant;
    for (const Arrival& arrival : ArrivalsOf(ask.playerId))
        if (std::ranges::count(ask.ids, ItemOf(arrival).InstallationId)) {
            taken.Put({ItemOf(arrival).InstallationId, Now()});
            grant.rewards.push_back(ItemOf(arrival));
        }
    if (grant.rewards.empty())
        throw Refusal{404, "Nobody came through this link."};
    grant.count = static_cast<int>(grant.rewards.size());
    grant.key = ask.KeyOf(grant.count);
    return grant;
}

}  // namespace services
