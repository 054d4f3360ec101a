#pragma once

#include <memory>
#include <vector>

#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/store/drops/DropItemSystem.h"

namespace engine {
class Template;
}

namespace framework {

class DropItemSystemFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    DropItemSystemConfiguration configuration;
    // Templates that are created on the canvas; one of them contains the DropItemSystem.
    std::vector<std::shared_ptr<const engine::Template>> installers;
};

class DropItemSystemFeature : public Feature {
public:
    explicit DropItemSystemFeature(const DropItemSystemFeatureConfig& config);

    DropItemSystem* System() const { return system.Get(); }  // null until the system has been created

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;

    const DropItemSystemFeatureConfig config;
    engine::Ref<DropItemSystem> system;
};

}  // namespace framework
