/*
 * Keeps the service's list of friends, counts the rewards still to be taken and merges the answer
 * to a claim into the list.
 */
#include "framework/marketing/referrals/RewardInformation.h"

#include <algorithm>

namespace framework {

RewardInformation::RewardInformation(const remote::RewardList& list) : items(list.rewarded) {
    for (const remote::ClickedLink& click : list.clicked)
        clicks.push_back(click.time);
}

int RewardInformation::NotTakenCount() const {
    return static_cast<int>(std::ranges::count(items, false, &RewardedItem::RewardTaken));
}

void RewardInformation::Validate(const RewardTakeAnswer& answer) {
    if (answer.rewardCount == 0)
        return;
    for (RewardedItem& item : items)
        for (const RewardedItem& news : answer.rewards) {
            // Only friends already in the list are updated; others in the answer aren't added.
            if (news.InstallationId != item.InstallationId)
                continue;
            // An empty id or a time of 0 doesn't replace what is known; RewardTaken is copied in
            // either case.
            if (!news.InstallerId.empty())
                item.InstallerId = news.InstallerId;
            if (news.InstallTimestamp > 0)
                item.InstallTimestamp = news.InstallTimestamp;
            item.RewardTaken = news.RewardTaken;
        }
}

}  // namespace framework
