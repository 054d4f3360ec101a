#pragma once

#include <string>

#include "engine/phone/Tracking.h"
#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"

namespace framework {

using AppTrackingStatus = engine::TrackingStatus;

class AppTrackingFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    std::string paramsFileName = "app_tracking_defaults.json";
};

// May advertisers know the player again? The phone knows, and asks him.
class AppTrackingFeature : public Feature {
public:
    explicit AppTrackingFeature(const AppTrackingFeatureConfig& config);

    std::vector<FeatureDependencyType> DependencyMask() const override;

    AppTrackingStatus GetAppTrackingStatus() const { return engine::Tracking::Get().Status(); }
    engine::Task<> TryToStartInitRequest();  // the game starts: who was never asked is asked now, if data wants that

private:
    class Parameters {
    public:
        void Describe(engine::Archive& archive);

        bool Enabled = false, RequestAuthorizationOnInit = false;
    };

    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;

    const AppTrackingFeatureConfig config;
    Parameters parameters;
};

}  // namespace framework
