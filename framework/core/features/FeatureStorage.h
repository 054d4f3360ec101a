#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/core/TaskList.h"
#include "framework/core/features/FeaturesInitOptions.h"
#include "framework/core/features/IFeatureStorage.h"

namespace framework {

// The registry: owns all features and starts them.
class FeatureStorage : public IFeatureStorage {
public:
    explicit FeatureStorage(std::vector<std::unique_ptr<Feature>> features);

    const std::vector<std::unique_ptr<Feature>>& AllFeatures() const override { return features; }
    InitializeState InitState() const { return initState; }

    // Starts all at once, each as soon as those stand that it needs. Ends when all stand or with the first failure;
    // the next call then goes on with those that do not stand yet. While one call runs, another waits for it.
    engine::Task<foundation::AsyncResult<>> Initialize(FeaturesInitOptions options);

private:
    engine::Task<> Start(Feature& feature);
    bool AllStand() const;

    const std::vector<std::unique_ptr<Feature>> features;
    FeaturesInitOptions initOptions;
    InitializeState initState = InitializeState::NotInitialized;
    bool failed = false;
    engine::TaskList starting;
};

}  // namespace framework
