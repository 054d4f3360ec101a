/*
 * Depth-first search over the waits between features, and the test that tells whether one feature
 * may start now. The storage runs the cycle check once before it starts anything, because features
 * in a cycle would wait for each other forever. Afterwards it asks CheckDependencies again and
 * again for each feature that hasn't started. Both look only at the features they are given, so a
 * wait for a kind that wasn't created holds nothing up.
 */
#include "framework/core/features/FeatureDependencyChecker.h"

#include <algorithm>
#include <functional>
#include <map>
#include <string>

#include "engine/base/Enums.h"
#include "foundation/Logger.h"
#include "framework/core/features/GCConfig.h"
#include "framework/core/features/IFeatureStorage.h"

namespace framework::FeatureDependencyChecker {

bool CheckCyclicDependencies(const std::vector<std::unique_ptr<Feature>>& features) {
    // The features that were visited. False: the feature is still being checked, so a way back to it is a cycle. True:
    // it and everything that it waits for are fine.
    std::map<const Feature*, bool> isDone;
    // A std::function, because the lambda has to call itself. If A waits for B and B for A, A and
    // B are both marked false, then B meets A and the log shows "[B] <-> [A]". In a longer cycle
    // only the two ends of the closing step are named. A feature that waits for itself is also
    // found.
    const std::function<bool(const Feature&)> leadsBack = [&](const Feature& feature) {
        isDone[&feature] = false;
        for (const std::unique_ptr<Feature>& next : features) {
            if (!feature.WaitsFor(*next))
                continue;
            const auto known = isDone.find(next.get());
            if (known != isDone.end() && !known->second) {
                foundation::Logger::Error("FeatureDependencyChecker", "Features have cyclic dependencies!\n[" +
                                                                          engine::NameOf(feature.Kind()) + "] <-> [" +
                                                                          engine::NameOf(next->Kind()) + "]");
                return true;
            }
            // Features marked true are skipped, so each one is searched only once even if many
            // wait for it.
            if (known == isDone.end() && leadsBack(*next))
                return true;
        }
        isDone[&feature] = true;
        return false;
    };
    // Every feature may be the start of a search, since a cycle needn't be reachable from the
    // first one.
    return std::any_of(features.begin(), features.end(), [&](const std::unique_ptr<Feature>& feature) {
        return !isDone.contains(feature.get()) && leadsBack(*feature);
    });
}

bool CheckDependencies(const IFeatureStorage& storage, const Feature& feature) {
    return std::none_of(storage.AllFeatures().begin(), storage.AllFeatures().end(),
                        [&](const std::unique_ptr<Feature>& other) {
                            // A feature that is still initializing holds others up just like one
                            // that hasn't begun.
                            return other->InitState() != InitializeState::Initialized && feature.WaitsFor(*other);
                        });
}

}  // namespace framework::FeatureDependencyChecker
