#pragma once

#include <map>
#include <memory>
#include <string_view>

#include "engine/assets/Record.h"
#include "engine/screen/Screen.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/core/features/FeatureDependencyType.h"

namespace framework {

class ApplicationSettings {
public:
    void Describe(engine::Archive& archive);

    engine::Orientation TargetOrientation = engine::Orientation::Portrait;
};

// The configuration of the framework: one for each feature, under the name of its kind.
class GCConfig : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    framework::ApplicationSettings ApplicationSettings;

    // Null: the game's data has no configuration for this kind.
    const FeatureConfig* Of(FeatureDependencyType kind) const;

private:
    std::map<FeatureDependencyType, std::unique_ptr<FeatureConfig>> features;
};

}  // namespace framework
