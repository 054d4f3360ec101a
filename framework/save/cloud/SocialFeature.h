#pragma once

#include <cstdint>
#include <string>

#include "engine/core/TaskList.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"

namespace framework {

class SocialConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    // AndroidEnabled: the game uses the phone's games service. IOSEnabled has no effect.
    bool AndroidEnabled = false, IOSEnabled = false;
    // True: players who have cancelled the sign-in aren't asked again at the next start.
    bool DoNotReconnectToTheSaveCloud = false;
    bool ShowAchievementCompletionBanner = false;
};

// Signs the player in to the phone's games service, which keeps saved games, rankings and achievements.
class SocialFeature : public Feature {
public:
    explicit SocialFeature(const SocialConfig& config);

    engine::Task<foundation::AsyncResult<>> Authenticate();

    engine::Task<foundation::AsyncResult<>> ReportLeaderboardScore(std::string id, std::int64_t score);
    engine::Task<foundation::AsyncResult<>> ReportAchievementProgress(std::string id, double progress);
    void ShowAchievementsUI();
    void ShowLeaderboardUI();

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;

    engine::Task<> SignIn();

    const SocialConfig config;
    engine::TaskList tasks;
    bool isActive = false;
};

}  // namespace framework
