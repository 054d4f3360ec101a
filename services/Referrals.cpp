#include "services/Referrals.h"

#include <algorithm>

namespace services {

Referrals::Referrals() : LocalService(remote::referrals) {
    Answers(&Referrals::Link, &Referrals::Tell, &Referrals::Take);
}

remote::InviteLink Referrals::Link(const remote::GetInviteLink& ask) {
    return {"https://castles.example/invite/" + ask.playerId};
}

remote::RewardedItem Referrals::ItemOf(const Arrival& arrival) {
    const std::string id = arrival.inviter + "-" + arrival.friendId;
    return {arrival.friendId, arrival.time, id, taken.Has(id)};
}

remote::RewardList Referrals::Tell(const remote::GetRewardList& ask) {
    remote::RewardList list;
    for (const Arrival& arrival : arrivals)
        if (arrival.inviter == ask.playerId)
            list.rewarded.push_back(ItemOf(arrival));
    for (const Arrival& click : clicks)
        if (click.inviter == ask.playerId)
            list.clicked.push_back({click.time});
    return list;
}

// Whoever has lost the answer asks again, and is told the same.
remote::RewardGrant Referrals::Take(const remote::TakeReward& ask) {
    if (ask.key != ask.Signature())
        throw Refusal{403, "The signature is wrong."};
    remote::RewardGrant grant;
    for (const Arrival& arrival : arrivals)
        if (arrival.inviter == ask.playerId && std::ranges::count(ask.ids, ItemOf(arrival).InstallationId)) {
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
