#pragma once

#include <cstdint>
#include <vector>

#include "remote/Referrals.h"

namespace framework {

using remote::RewardedItem;

struct RewardTakeAnswer {
    int rewardCount = 0;
    std::vector<RewardedItem> rewards;  // the friends for whom the service has approved rewards
};

// The friends who have earned the player a reward, and the times at which others accepted his invitation.
class RewardInformation {
public:
    explicit RewardInformation(const remote::RewardList& list);

    const std::vector<RewardedItem>& rewardedItems() const { return items; }
    const std::vector<std::int64_t>& clickTimestamps() const { return clicks; }
    int NotTakenCount() const;

    void Validate(const RewardTakeAnswer& answer);  // updates the friends that are in the answer

private:
    std::vector<RewardedItem> items;
    std::vector<std::int64_t> clicks;
};

}  // namespace framework
