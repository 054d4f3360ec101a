#pragma once

#include <cstdint>
#include <vector>

#include "remote/Referrals.h"

namespace framework {

using remote::RewardedItem;

// What the service has granted.
struct RewardTakeAnswer {
    int rewardCount = 0;
    std::vector<RewardedItem> rewards;  // as they stand now
};

// Who has come through the player's link, and who has only opened it.
class RewardInformation {
public:
    explicit RewardInformation(const remote::RewardList& list);

    const std::vector<RewardedItem>& rewardedItems() const { return items; }
    const std::vector<std::int64_t>& clickTimestamps() const { return clicks; }  // Unix seconds
    int NotTakenCount() const;                                                   // rewards that wait for him

    void Validate(const RewardTakeAnswer& answer);  // newer news of some of them

private:
    std::vector<RewardedItem> items;
    std::vector<std::int64_t> clicks;
};

}  // namespace framework
