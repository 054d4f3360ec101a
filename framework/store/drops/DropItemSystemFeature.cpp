/*
 * Creates the configured templates under the root for drop systems and keeps the first
 * DropItemSystem found in them, which is the one that DropItemSystem::Active returns.
 */
#include "framework/store/drops/DropItemSystemFeature.h"

#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "framework/core/features/FeaturesInitOptions.h"

namespace framework {

void DropItemSystemFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("configuration", configuration)("installers", installers);
}

DropItemSystemFeature::DropItemSystemFeature(const DropItemSystemFeatureConfig& config)
    : Feature(FeatureDependencyType::DropItemSystem, "DropItemSystem Feature"), config(config) {}

engine::Task<foundation::AsyncResult<>> DropItemSystemFeature::InitProcess(const FeaturesInitOptions& initOptions,
                                                                           IFeatureStorage&) {
    for (const auto& installer : config.installers) {
        const engine::Object* installed = Instantiate(&installer->Root(), initOptions.DropItemSystemsRoot->Owner());
        // Every installer is created, but once a system is kept, those in later templates are
        // ignored and keep their own settings. The kept one gets the feature's configuration,
        // which replaces whatever its template had set.
        if (const auto found = installed->GetBelow<DropItemSystem>(); !found.empty() && !system) {
            system = found.front();
            system->config = config.configuration;
        }
    }
    co_return foundation::AsyncResult<>();
}

}  // namespace framework
