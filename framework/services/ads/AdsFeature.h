#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "engine/phone/Ads.h"
#include "foundation/Block.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"

namespace framework {

class AdsFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    std::string sdkKey, rewardedId;  // of the game, and of its films
};

// Films that the player watches for a reward. The next one is fetched as soon as one has ended, so that nobody waits.
class AdsFeature : public Feature {
public:
    explicit AdsFeature(const AdsFeatureConfig& config);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    bool IsRewardedAdsAvailable() const;
    void TryToLoadRewardedAds();

    // Of the first three exactly one is called: he has seen enough of it; he has closed it before; there was nothing to
    // see. Source: where in the game it was offered.
    void ShowRewarded(foundation::Block<> onSuccess, foundation::Block<> onSkip, foundation::FailBlock onFail,
                      foundation::Block<> onClick, const std::string& source);

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    void Listen();
    engine::Task<> TryAgain();
    void OnHidden();
    void OnFailed(const engine::AdReport& report);

    const AdsFeatureConfig config;
    foundation::Block<> success, skip, click;  // of the film that runs
    foundation::FailBlock fail;
    bool isShowing = false;
    engine::TaskHandle nextTry;
};

}  // namespace framework
