/*
 * Starts a feature and tracks its state. Initialize awaits the virtual InitProcess, then either
 * marks the feature Initialized and raises the event, or goes back to NotInitialized so that a
 * later call can try again.
 */
#include "framework/core/features/Feature.h"

#include <algorithm>
#include <exception>
#include <utility>

#include "foundation/Logger.h"

namespace framework {

using foundation::AsyncResult;

Feature::Feature(FeatureDependencyType kind, std::string name) : kind(kind), name(std::move(name)) {}

bool Feature::WaitsFor(const Feature& other) const {
    const std::vector<FeatureDependencyType> mask = DependencyMask();
    return std::find(mask.begin(), mask.end(), other.Kind()) != mask.end();
}

engine::Task<AsyncResult<>> Feature::Initialize(const FeaturesInitOptions& initOptions,
                                                IFeatureStorage& featureStorage) {
    if (state != InitializeState::NotInitialized)
        co_return AsyncResult<>();
    // Set before the await, so a second call during a slow start returns at once.
    state = InitializeState::Initializing;
    AsyncResult<> result;
    try {
        result = co_await InitProcess(initOptions, featureStorage);
    } catch (const std::exception& error) {
        result = {-1, error.what()};
    }
    // Set before the event is raised, so its handlers already see the final state.
    state = result.Success() ? InitializeState::Initialized : InitializeState::NotInitialized;
    foundation::Logger::Log(name, result.Success() ? "Initialized" : "Not initialized");
    if (result.Success())
        FeatureInitialized.Raise();
    co_return result;
}

engine::Task<AsyncResult<>> Feature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    // Not a coroutine, so it throws during the call, inside Initialize's try, and the feature's
    // name becomes the error text.
    throw FeatureNotConnectedException(name);
}

engine::Task<AsyncResult<>> InstantFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    co_return AsyncResult<>();
}

}  // namespace framework
