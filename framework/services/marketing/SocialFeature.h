#pragma once

#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"

namespace framework {

class SocialConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    bool AndroidEnabled = false;                // sign in when the game starts
    bool DoNotReconnectToTheSaveCloud = false;  // whoever has cancelled is not asked again
};

// Signs the player in to the phone's games service, which keeps saved games, boards and achievements.
class SocialFeature : public Feature {
public:
    explicit SocialFeature(const SocialConfig& config);

    engine::Task<foundation::AsyncResult<>> Authenticate();

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;

    const SocialConfig config;
};

}  // namespace framework
