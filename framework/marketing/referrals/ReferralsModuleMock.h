#pragma once

#include "engine/base/Random.h"
#include "framework/marketing/referrals/IReferralsModule.h"

namespace framework {

// Invents friends, for developing the screens. It approves every reward, so it must never be used for players.
class ReferralsModuleMock : public IReferralsModule {
public:
    using IReferralsModule::IReferralsModule;

    foundation::Operation<std::string> LoadLink(std::string playerId) override;
    foundation::Operation<Information> LoadRewardInformation(std::string playerId) override;
    foundation::Operation<RewardTakeAnswer> TakeReward(std::string playerId, std::string installationId) override;

private:
    std::int64_t SomeTimeAgo();
    RewardedItem Invent(std::string installationId = {});

    engine::Random dice;
};

}  // namespace framework
