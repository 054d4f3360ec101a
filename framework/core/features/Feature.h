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

// A part of the framework that others can use. The registry (FeatureStorage) owns all features until the game ends, and
// finds them by type.
class Feature : public engine::Referable {
public:
    Feature(FeatureDependencyType kind, std::string name);

    const std::string& Name() const { return name; }
    FeatureDependencyType Kind() const { return kind; }
    InitializeState InitState() const { return state; }

    // The kinds of features that must have started before this one. Kinds that this game doesn't have are ignored.
    virtual std::vector<FeatureDependencyType> DependencyMask() const { return {}; }
    // True: this feature starts after `other`. By default, that depends on DependencyMask.
    virtual bool WaitsFor(const Feature& other) const;

    // Called by the registry. A feature that has failed is started again; one that runs or is starting is left alone.
    engine::Task<foundation::AsyncResult<>> Initialize(const FeaturesInitOptions& initOptions,
                                                       IFeatureStorage& featureStorage);

    engine::Event<> FeatureInitialized;

protected:
    // Starts the feature, which can take several frames. An exception counts as a failure.
    virtual engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                                IFeatureStorage& featureStorage);

private:
    const FeatureDependencyType kind;
    const std::string name;
    InitializeState state = InitializeState::NotInitialized;
};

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
