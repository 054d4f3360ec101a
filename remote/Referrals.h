#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "remote/Command.h"

namespace remote {

inline constexpr Service referrals{.name = "referrals", .order = engine::KeyOrder::RandTextSecret};

// A friend who has accepted the player's invitation and has won battles on several days.
struct RewardedItem {
    void Describe(engine::Archive& archive) {
        archive("installer_id", InstallerId)("install_timestamp", InstallTimestamp);
        archive("installation_id", InstallationId)("status", RewardTaken);
    }

    std::string InstallerId;            // the friend's player id; empty if the service doesn't send it
    std::int64_t InstallTimestamp = 0;  // when he had won on enough days, in Unix seconds
    std::string InstallationId;         // the id with which the reward is claimed
    bool RewardTaken = false;
};

struct ClickedLink {
    void Describe(engine::Archive& archive) { archive("click_timestamp", time); }

    std::int64_t time = 0;
};

struct InviteLink {
    void Describe(engine::Archive& archive) { archive("link", link); }

    std::string link;
};

struct GetInviteLink : Command<referrals, "player/get-link", InviteLink> {
    void Describe(Form& form) {
        form("player_id", playerId);
        form.Need(playerId);
    }

    std::string playerId;
};

struct RewardList {
    void Describe(engine::Archive& archive) { archive("rewarded_list", rewarded)("clicked_list", clicked); }

    std::vector<RewardedItem> rewarded;
    std::vector<ClickedLink> clicked;  // for each friend who hasn't won on enough days yet
};

struct GetRewardList : Command<referrals, "player/get-reward-list", RewardList> {
    void Describe(Form& form) {
        form("player_id", playerId);
        form.Sign(playerId);
        form.Prove(Player(playerId));
    }

    std::string playerId;
};

// The answer to TakeReward. Its key is calculated from the request's random text, so that the game can't be given the
// answer to another request.
struct RewardGrant {
    void Describe(engine::Archive& archive) { archive("reward_count", count)("rewards", rewards)("out_key", key); }

    int count = 0;
    std::vector<RewardedItem> rewards;
    std::string key;
};

struct TakeReward : Command<referrals, "player/take-reward-for-list", RewardGrant> {
    void Describe(Form& form) {
        form("player_id", playerId)("ids", ids)("rand_key", rand)("key", key);
        form.Need(playerId, rand, key);
        form.Prove(Player(playerId));
    }

    std::string Signature() const;       // the value that `key` must have
    std::string KeyOf(int count) const;  // the key that an answer must have if it grants this number of rewards

    std::string playerId;
    std::vector<std::string> ids;
    std::string rand, key;
};

}  // namespace remote
