#pragma once

#include <stdexcept>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Referable.h"
#include "engine/core/Task.h"
#include "foundation/AsyncResult.h"
#include "framework/core/features/FeatureDependencyType.h"

namespace framework {
class FeaturesInitOptions;
class IFeatureStorage;

enum class InitializeState { NotInitialized, Initializing, Initialized };

// A service of the framework. The registry owns it for the whole run; others find it there.
class Feature : public engine::Referable {
public:
    Feature(FeatureDependencyType kind, std::string name);

    const std::string& Name() const { return name; }
    FeatureDependencyType Kind() const { return kind; }
    InitializeState InitState() const { return state; }

    // What must stand before this one starts. Kinds that this game leaves out do not count.
    virtual std::vector<FeatureDependencyType> DependencyMask() const { return {}; }
    virtual bool WaitsFor(const Feature& other) const;  // one of those kinds; override it for those with a trait

    // Called by the registry. One that failed may be started again; one that stands or is about to is left alone.
    engine::Task<foundation::AsyncResult<>> Initialize(const FeaturesInitOptions& initOptions,
                                                       IFeatureStorage& featureStorage);

    engine::Event<> FeatureInitialized;

protected:
    // The feature's own start, over as many frames as it takes. An exception is a failure, too: that of a feature
    // without one is FeatureNotConnectedException.
    virtual engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                                IFeatureStorage& featureStorage);

private:
    const FeatureDependencyType kind;
    const std::string name;
    InitializeState state = InitializeState::NotInitialized;
};

// A feature that has nothing to start.
class InstantFeature : public Feature {
public:
    using Feature::Feature;

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
};

class FeatureNotConnectedException : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

}  // namespace framework
