/*
 * Reads or writes the settings of each registered kind through an archive, under the kind's name.
 * Kinds must be registered before Describe runs, because others are never looked up.
 */
#include "framework/core/features/GCConfig.h"

#include "engine/base/Archive.h"
#include "engine/base/Enums.h"
#include "framework/core/features/FeatureKinds.h"

namespace framework {

void ApplicationSettings::Describe(engine::Archive& archive) { archive("TargetOrientation", TargetOrientation); }

void GCConfig::Describe(engine::Archive& archive) {
    archive("ApplicationSettings", ApplicationSettings);
    for (const auto& [kind, maker] : FeatureKinds::Get().All()) {
        if (!archive.Enter(engine::NameOf(kind)))
            continue;
        // May insert a null entry. Of returns null for that just as for a missing one.
        std::unique_ptr<FeatureConfig>& config = features[kind];
        if (!archive.Filled(config != nullptr))
            config.reset();
        else if (!config)
            config = maker.config();
        if (config)
            config->Describe(archive);
        archive.Leave();
    }
}

const FeatureConfig* GCConfig::Of(FeatureDependencyType kind) const {
    const auto found = features.find(kind);
    return found == features.end() ? nullptr : found->second.get();
}

}  // namespace framework
