#pragma once

#include <memory>
#include <vector>

#include "framework/core/features/Feature.h"

namespace framework {
class IFeatureStorage;

namespace FeatureDependencyChecker {

// True: some features wait for each other. The log names two of them.
bool CheckCyclicDependencies(const std::vector<std::unique_ptr<Feature>>& features);

// True: everything that the feature waits for is running.
bool CheckDependencies(const IFeatureStorage& storage, const Feature& feature);

}  // namespace FeatureDependencyChecker
}  // namespace framework
