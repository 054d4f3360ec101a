#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "framework/core/AtServices.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/marketing/referrals/IReferralsModule.h"
#include "framework/marketing/referrals/RewardInformation.h"
#include "framework/save/interfaces/ICoreSaveable.h"

namespace framework {

class ReferalsFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    std::string ParamsFileName = "referrals_defaults.json";
    bool UseMockModule = false;
};

// Crystals for friends who came through the player's link.
class ReferralsFeature : public Feature, public ICoreSaveable, public foundation::OperationOwner {
public:
    explicit ReferralsFeature(const ReferalsFeatureConfig& config);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    IReferralsModule& Referrals() const { return *module; }
    int RewardsWaiting();  // as last heard; whoever goes on asking hears of new friends

    // Claims the reward for one friend and pays it, once. The save knows of the claim before the service does: when the
    // answer is lost, or the game ends, the next start asks again.
    foundation::Operation<RewardTakeAnswer> TakeInviteReward(std::string installationId);
    engine::Event<const RewardTakeAnswer&> OnRewardTaken;  // paid for, perhaps with friends nobody has asked for

    std::string SaveKey() const override { return "rfrrls"; }
    void DescribeState(engine::Archive& state) override;

private:
    struct Claim {
        void Describe(engine::Archive& archive) { archive("id", id)("pd", isPaid)("srvcs", services); }
        std::string id;                     // of the installation
        std::string services = MarkHere();  // that know of it; older saves don't tell
        bool isPaid = false;
        bool isAsked = false;  // and the answer is on its way
    };

    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    void OnGameConnected();
    engine::Task<> AskAgain();
    engine::Task<> Look();
    Claim* Find(const std::string& id);
    void MarkPaid(const std::string& id);

    const ReferalsFeatureConfig config;
    std::unique_ptr<IReferralsModule> module;
    std::vector<Claim> claims;
    std::int64_t nextLook = 0;  // seconds of this session
    engine::TaskList routines;
};

}  // namespace framework
