/*
 * Decides whether the player is asked for tracking permission when the game starts. InitProcess
 * reads the switches from the file that the config names, and TryToStartInitRequest acts on them,
 * so it must run after InitProcess: until then both switches are off and nobody is asked.
 */
#include "framework/services/AppTrackingFeature.h"

#include "engine/base/Archive.h"
#include "framework/backend/ContentFiles.h"

namespace framework {

void AppTrackingFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("paramsFileName", paramsFileName);
}

void AppTrackingFeature::Parameters::Describe(engine::Archive& archive) {
    archive("enabled", Enabled)("request_on_init", RequestAuthorizationOnInit);
}

AppTrackingFeature::AppTrackingFeature(const AppTrackingFeatureConfig& config)
    : Feature(FeatureDependencyType::AppTracking, "AppTracking Feature"), config(config) {}

std::vector<FeatureDependencyType> AppTrackingFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {Alerts, Analytics, Chronometer, CoreDefaults, ZELK, ZELKFiles};
}

engine::Task<foundation::AsyncResult<>> AppTrackingFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    parameters = ContentFiles::Get().ReadParams<Parameters>(config.paramsFileName);
    co_return foundation::AsyncResult<>();
}

engine::Task<> AppTrackingFeature::TryToStartInitRequest() {
    // Once the status is no longer Undefined, the question isn't put again. The task ends only
    // when the player has answered; the answer itself is dropped, as GetAppTrackingStatus reads
    // the status from the phone.
    if (parameters.Enabled && parameters.RequestAuthorizationOnInit &&
        GetAppTrackingStatus() == AppTrackingStatus::Undefined)
        co_await engine::Answer<AppTrackingStatus>([](auto done) { engine::Tracking::Get().Ask(std::move(done)); });
}

}  // namespace framework
