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

using Kind = FeatureDependencyType;

bool CheckCyclicDependencies(const std::vector<std::unique_ptr<Feature>>& features) {
    std::map<Kind, std::vector<Kind>> needs;
    for (const std::unique_ptr<Feature>& feature : features)
        needs[feature->Kind()] = feature->DependencyMask();

    std::map<Kind, bool> isDone;  // absent: not looked at; false: one of those on the way
    const std::function<bool(Kind)> leadsBack = [&](Kind kind) {
        isDone[kind] = false;
        for (const Kind next : needs[kind]) {
            if (!needs.contains(next))
                continue;
            const auto known = isDone.find(next);
            if (known != isDone.end() && !known->second) {
                foundation::Logger::Error("FeatureDependencyChecker", "Features have cyclic dependencies!\n[" +
                                                                          engine::NameOf(kind) + "] <-> [" +
                                                                          engine::NameOf(next) + "]");
                return true;
            }
            if (known == isDone.end() && leadsBack(next))
                return true;
        }
        isDone[kind] = true;
        return false;
    };
    return std::any_of(features.begin(), features.end(), [&](const std::unique_ptr<Feature>& feature) {
        return !isDone.contains(feature->Kind()) && leadsBack(feature->Kind());
    });
}

bool CheckDependencies(const IFeatureStorage& storage, const std::vector<Kind>& mask) {
    return std::none_of(storage.AllFeatures().begin(), storage.AllFeatures().end(),
                        [&](const std::unique_ptr<Feature>& feature) {
                            return feature->InitState() != InitializeState::Initialized &&
                                   std::find(mask.begin(), mask.end(), feature->Kind()) != mask.end();
                        });
}

}  // namespace framework::FeatureDependencyChecker
