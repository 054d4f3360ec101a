#pragma once

#include <memory>

#include "engine/base/Referable.h"
#include "engine/core/Task.h"
#include "framework/core/features/IFeatureStorage.h"

namespace framework {
class ApplicationSettings;
class FeatureConfig;
class FeatureStorage;
class FeaturesInitOptions;
class GCBehaviour;
class GCConfig;
class IAppEvents;

// Gives access to all features of the framework. The start scene's GCBehaviour creates it; before that, there are no
// features.
class QNGC {
public:
    static IFeatureStorage* Features();
    static IAppEvents* AppEvents();
    static const ApplicationSettings* AppSettings();
    // Returns the configuration of a feature, even if it is switched off; null if there is none.
    static const FeatureConfig* ConfigOf(FeatureDependencyType kind);

    template <class T>
    static T* Feature() {  // null if this game doesn't have the feature
        const IFeatureStorage* features = Features();
        return features ? features->GetFeature<T>() : nullptr;
    }

    static bool IsInternalInitiated();
    // Only the first call has an effect.
    static void InternalInit(std::shared_ptr<const GCConfig> config, GCBehaviour& behaviour);

    // Starts all features, and ends when all are running. After each failure the player is told, and can try again.
    static engine::Task<> Initialize(FeaturesInitOptions initOptions);

    static void Quit();

    QNGC(std::shared_ptr<const GCConfig> config, GCBehaviour& behaviour);
    ~QNGC();

private:
    static QNGC* Get();
    engine::Task<foundation::AsyncResult<>> FillCaches();

    const std::shared_ptr<const GCConfig> config;
    const engine::Ref<GCBehaviour> behaviour;
    const std::unique_ptr<FeatureStorage> features;
};

}  // namespace framework
