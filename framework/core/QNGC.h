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

// The framework of this run: the way to all features. The start scene's GCBehaviour makes it; before that there is
// nothing to be had.
class QNGC {
public:
    static IFeatureStorage* Features();
    static IAppEvents* AppEvents();
    static const ApplicationSettings* AppSettings();
    static const FeatureConfig* ConfigOf(FeatureDependencyType kind);  // also of one that this game does without; none

    template <class T>
    static T* Feature() {  // none when this game does without it
        const IFeatureStorage* features = Features();
        return features ? features->GetFeature<T>() : nullptr;
    }

    static bool IsInternalInitiated();
    static void InternalInit(std::shared_ptr<const GCConfig> config, GCBehaviour& behaviour);  // only the first counts

    // Starts all features and ends when they stand. After each failure the player is told, and asked to try again.
    static engine::Task<> Initialize(FeaturesInitOptions initOptions);

    static void Quit();  // ends the application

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
