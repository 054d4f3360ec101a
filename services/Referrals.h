#pragma once

#include <string>
#include <vector>

#include "remote/Referrals.h"
#include "services/LocalService.h"
#include "services/Table.h"

namespace services {

// Rewards a player once for each invited friend who has won in the arena on three days. referrals.json can add friends:
// {"arrivals": [{"player_id": "123456", "friend": "654321", "time": 1900000000}], "clicks": [{"player_id": "123456"}]}
class Referrals : public LocalService {
public:
    Referrals();
    void Describe(engine::Archive& archive) override { archive("arrivals", arrivals)("clicks", clicks); }

    remote::InviteLink Link(const remote::GetInviteLink& ask);
    remote::RewardList Tell(const remote::GetRewardList& ask);
    remote::RewardGrant Take(const remote::TakeReward& ask);

    struct Arrival {
        void Describe(engine::Archive& archive) { archive("player_id", inviter)("friend", friendId)("time", time); }

        std::string inviter, friendId;
        std::int64_t time = 0;  // Unix seconds
    };
    std::vector<Arrival> arrivals, clicks;  // clicks: the invitation was opened, but nobody has arrived yet

private:
    struct Taken {
        void Describe(engine::Archive& row) { row("id", id)("time", time); }

        std::string id;  // the ids of the inviter and the friend, with a dash between them
        std::int64_t time = 0;
    };
    Table<Taken> taken{*this, "rewards_taken"};

    std::vector<Arrival> ArrivalsOf(const std::string& inviter);
    remote::RewardedItem ItemOf(const Arrival& arrival);
};

}  // namespace services
