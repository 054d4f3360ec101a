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
struct Delivery;

class ReferalsFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    std::string ParamsFileName = "referrals_defaults.json";
    bool UseMockModule = false;
};

// Gives the player crystals for friends who came through his link.
class ReferralsFeature : public Feature, public ICoreSaveable, public foundation::OperationOwner {
public:
    explicit ReferralsFeature(const ReferalsFeatureConfig& config);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    IReferralsModule& Referrals() const { return *module; }
    // The line of text with which friends join the player's services; empty if they can't join.
    foundation::Operation<std::string> LoadLink();
    void ShareLink() const;  // sends the line that LoadLink has loaded to a friend whom the player chooses
    // The number of rewards that the player can take, by the service's last answer. A call also asks the service for
    // news, but at most once a minute.
    int RewardsWaiting();

    // Claims the reward for one friend and pays it, exactly once. If the answer is lost or the game ends, the next
    // start asks again.
    foundation::Operation<RewardTakeAnswer> TakeInviteReward(std::string installationId);
    // Raised when the crystals are paid. The service may have approved rewards for other friends at the same time;
    // these are paid, too.
    engine::Event<const RewardTakeAnswer&> OnRewardTaken;

    std::string SaveKey() const override { return "rfrrls"; }
    void DescribeState(engine::Archive& state) override;

private:
    struct Claim {
        void Describe(engine::Archive& archive) { archive("id", id)("pd", isPaid)("srvcs", services); }
        std::string id;
        std::string services = MarkHere();  // the mark of the services that know this claim; older saves have none
        bool isPaid = false;
        bool isAsked = false;  // true: the service was asked and hasn't answered yet
    };

    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    void OnGameConnected();
    engine::Task<> AskAgain();
    engine::Task<> Look();
    Claim* Find(const std::string& id, const std::string& services = MarkHere());
    bool Receive(const Delivery& payment);

    const ReferalsFeatureConfig config;
    std::unique_ptr<IReferralsModule> module;
    std::vector<Claim> claims;
    std::int64_t nextLook = 0;  // when the service may be asked again, in seconds of this session
    engine::TaskList routines;
};

}  // namespace framework
