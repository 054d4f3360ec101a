#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "foundation/Protected.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/save/interfaces/ICoreSaveable.h"

namespace engine {
struct Sprite;
}

namespace framework {
class IRateRequester;

class RateFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    std::string ParamsFileName = "rt_defaults.json";
    std::shared_ptr<const engine::Sprite> BgSprite, GameSprite, LikeButtonSprite, RewardSprite;  // none: the template's
};

// When players are asked. Times in seconds.
class RateParams {
public:
    void Describe(engine::Archive& archive);

    std::int64_t MinSessionTime = 0;  // of this session, and since the game came back from the background
    std::int64_t MinOnlineTime = 0, MinSessionsCount = 0;
    std::int64_t LateMinSpan = 0;  // after "not now"
    foundation::PDouble RateRewardCount = 0;
    bool EnableReward = false, IgnoreRewardedCheck = false;
    bool EnableInAppReview = false;
    bool ForceShowRate = false;  // whatever the others say
};

enum class RateRequestStatus {
    GameNotConnected,
    DisabledInZelk,
    NotEnoughSessionTime,
    NotEnoughTimeAfterResume,
    NotEnoughOnlineTime,
    NotEnoughSessionsCount,
    NotEnoughTimePassedAfterPreviousRate,
    AlreadyRated,
    ShowingAlert
};

// Asks those who have played for a while whether they like the game: who does is led to the store, who does not to
// support. Each is asked until he has answered.
class RateFeature : public Feature, public ICoreSaveable {
public:
    explicit RateFeature(const RateFeatureConfig& config);
    ~RateFeature() override;

    std::vector<FeatureDependencyType> DependencyMask() const override;

    RateRequestStatus TryToOpenRate();  // the game says when it is a good moment
    bool IsRatingEnabledOnZELK() const;
    bool GetCanTakeReward() const;
    const RateFeatureConfig& Config() const { return config; }

    std::string SaveKey() const override { return "rt"; }
    void DescribeState(engine::Archive& state) override;
    void StateRead(bool) override { CheckForRateReset(); }

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
    RateRequestStatus Check() const;
    void TryReward();
    void RewardTakeRequest();
    void AskForReview();
    void CheckForRateReset();
    void OnRateApp(bool good);
    void OnGoodRate() { OnRateApp(true); }
    void OnBadRate() { OnRateApp(false); }
    void OnRatePostpone();
    void Remember(std::int64_t rated, std::int64_t later, bool good);

    static constexpr std::int64_t never = -1;

    const RateFeatureConfig config;
    RateParams params;
    std::unique_ptr<IRateRequester> requester;
    std::int64_t RateDate = never, LateDate = never;  // Unix time of his answer, and of his last "not now"
    bool Rewarded = false;
};

}  // namespace framework
