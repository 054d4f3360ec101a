#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/core/TaskList.h"
#include "framework/core/features/FeaturesInitOptions.h"
#include "framework/core/features/IFeatureStorage.h"

namespace framework {

class FeatureStorage : public IFeatureStorage {
public:
    explicit FeatureStorage(std::vector<std::unique_ptr<Feature>> features);

    const std::vector<std::unique_ptr<Feature>>& AllFeatures() const override { return features; }
    InitializeState InitState() const { return initState; }

    // Starts all features in parallel, each as soon as those that it depends on are running. Ends when all are running,
    // or with the first failure. The next call then continues with the rest.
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
