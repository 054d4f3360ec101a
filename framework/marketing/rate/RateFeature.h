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
    // Null: the template's own pictures are shown.
    std::shared_ptr<const engine::Sprite> BgSprite, GameSprite, LikeButtonSprite, RewardSprite;
};

// The times are in seconds.
class RateParams {
public:
    void Describe(engine::Archive& archive);

    // The player is asked only if the session has lasted this long, and the game was last sent to the background at
    // least this long ago.
    std::int64_t MinSessionTime = 0;
    std::int64_t MinOnlineTime = 0, MinSessionsCount = 0;
    std::int64_t LateMinSpan = 0;  // the time to wait after the answer "not now"
    foundation::PDouble RateRewardCount = 0;
    bool EnableReward = false, IgnoreRewardedCheck = false;
    bool EnableInAppReview = false;
    bool ForceShowRate = false;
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

// Asks players who have played for a while whether they like the game. Those who do are led to the store, the others to
// support. Whoever answers "not now" is asked again later.
class RateFeature : public Feature, public ICoreSaveable {
public:
    explicit RateFeature(const RateFeatureConfig& config);
    ~RateFeature() override;

    std::vector<FeatureDependencyType> DependencyMask() const override;

    RateRequestStatus TryToOpenRate();  // called by the menu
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
    // In Unix seconds. RateDate: when the player answered. LateDate: when the waiting time LateMinSpan began.
    std::int64_t RateDate = never, LateDate = never;
    bool Rewarded = false;
};

}  // namespace framework
