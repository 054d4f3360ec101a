/*
 * Makes up links, lists of rewards and approvals with dice instead of asking a service. The
 * answers don't depend on each other: each call of LoadRewardInformation invents a new list and
 * doesn't keep it in rewardInformation, so NotTakenCount stays 0.
 */
#include "framework/marketing/referrals/ReferralsModuleMock.h"

#include "framework/core/TimeModule.h"

namespace framework {

using foundation::Operation;

// In seconds, from two hours to seven days ago.
std::int64_t ReferralsModuleMock::SomeTimeAgo() { return TimeModule::ActualTime() - dice.Range(7200, 604800); }

RewardedItem ReferralsModuleMock::Invent(std::string installationId) {
    // Without a given id, the friend gets a random one; ids can repeat within a list.
    if (installationId.empty())
        installationId = std::to_string(dice.Range(1, 20));
    return {std::to_string(dice.Range(1, 20)), SomeTimeAgo(), std::move(installationId), dice.Unit() > 0.67f};
}

Operation<std::string> ReferralsModuleMock::LoadLink(std::string) {
    link = "https://castles.example/mock";
    co_return link;
}

Operation<IReferralsModule::Information> ReferralsModuleMock::LoadRewardInformation(std::string) {
    remote::RewardList list;
    for (int left = dice.Range(0, 10); left > 0; --left)
        list.rewarded.push_back(Invent());
    for (int left = dice.Range(0, 5); left > 0; --left)
        list.clicked.push_back({SomeTimeAgo()});
    co_return std::make_shared<RewardInformation>(list);
}

Operation<RewardTakeAnswer> ReferralsModuleMock::TakeReward(std::string, std::string installationId) {
    // The count equals the number of entries, as ReferralsFeature expects when it pays each entry
    // by itself.
    RewardTakeAnswer answer{dice.Range(1, 8), {}};
    for (int left = answer.rewardCount; left > 0; --left)
        answer.rewards.push_back(Invent(installationId));
    CountFriend();
    co_return answer;
}

}  // namespace framework
