#pragma once

#include <memory>
#include <vector>

#include "framework/core/features/Feature.h"

namespace framework {
class IFeatureStorage;

namespace FeatureDependencyChecker {

// Do features wait for each other, directly or over others? Says in the log who.
bool CheckCyclicDependencies(const std::vector<std::unique_ptr<Feature>>& features);

// Do all stand for which it waits?
bool CheckDependencies(const IFeatureStorage& storage, const Feature& feature);

}  // namespace FeatureDependencyChecker
}  // namespace framework
