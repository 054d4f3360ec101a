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

    engine::Orientation TargetOrientation = engine::Orientation::Portrait;  // how the player holds the device
};

// What data says about the framework: the configuration of each feature, under the name of its kind.
class GCConfig : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    framework::ApplicationSettings ApplicationSettings;

    const FeatureConfig* Of(FeatureDependencyType kind) const;  // none: data does not mention it

private:
    std::map<FeatureDependencyType, std::unique_ptr<FeatureConfig>> features;
};

}  // namespace framework
