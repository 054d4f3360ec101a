/*
 * Brings all features up concurrently and reports one result for the whole set. Initialize runs
 * one Start task per feature; each task polls until its dependencies are initialized, then
 * initializes its feature. The tasks and Initialize communicate through the shared flag "failed":
 * one failure releases every waiting task and ends the attempt. Features that are already running
 * keep their state, so a later attempt skips them.
 */
#include "framework/core/features/FeatureStorage.h"

#include <algorithm>
#include <string>
#include <utility>

#include "engine/core/Waits.h"
#include "foundation/Logger.h"
#include "framework/core/features/FeatureDependencyChecker.h"

namespace framework {

using foundation::AsyncResult;
namespace Logger = foundation::Logger;

namespace {
constexpr const char* tag = "FeatureStorage";
}

FeatureStorage::FeatureStorage(std::vector<std::unique_ptr<Feature>> features) : features(std::move(features)) {}

engine::Task<AsyncResult<>> FeatureStorage::Initialize(FeaturesInitOptions options) {
    // A call made during another attempt waits for its end, then returns its success or tries
    // again after its failure.
    co_await engine::Until([this] { return initState != InitializeState::Initializing; });
    if (initState == InitializeState::Initialized)
        co_return AsyncResult<>();
    // Set before the next suspension, so that a call arriving meanwhile waits above instead of
    // starting the features twice.
    initState = InitializeState::Initializing;
    // Kept in a member because the Start tasks use the options too, and one of them may still be
    // running after a failure has ended this call.
    initOptions = std::move(options);
    failed = false;
    co_await engine::NextFrame();
    if (FeatureDependencyChecker::CheckCyclicDependencies(features)) {
        failed = true;
    } else {
        for (const std::unique_ptr<Feature>& feature : features)
            starting.Start(Start(*feature));
        // With no features at all this is true at once, and the result is success.
        co_await engine::Until([this] { return failed || AllStand(); });
    }
    initState = failed ? InitializeState::NotInitialized : InitializeState::Initialized;
    // The caller gets only the code -1. The feature's own code and message, or the two features of
    // a cycle, are in the log.
    co_return failed ? AsyncResult<>(-1, {}) : AsyncResult<>();
}

engine::Task<> FeatureStorage::Start(Feature& feature) {
    co_await engine::Until([&] { return failed || FeatureDependencyChecker::CheckDependencies(*this, feature); });
    // The wait also ends on failure, so the flag is tested again. The state test leaves out
    // features that an earlier attempt has initialized or is still initializing.
    if (failed || feature.InitState() != InitializeState::NotInitialized)
        co_return;
    Logger::Log(tag, "START INIT FEATURE : " + feature.Name());
    const AsyncResult<> result = co_await feature.Initialize(initOptions, *this);
    if (result.Success()) {
        Logger::Log(tag, "INITED FEATUE : " + feature.Name());
        co_return;
    }
    failed = true;
    Logger::Exception("Error init feature. Name: " + feature.Name() +
                      ". code:" + std::to_string(result.ErrorCodeOrDefault()) + " message:" + result.ErrorMessage());
}

bool FeatureStorage::AllStand() const {
    return std::all_of(features.begin(), features.end(), [](const std::unique_ptr<Feature>& feature) {
        return feature->InitState() == InitializeState::Initialized;
    });
}

}  // namespace framework
