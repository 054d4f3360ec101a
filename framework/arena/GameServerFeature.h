#pragma once

#include "framework/arena/PlayerCore.h"
#include "framework/core/features/Feature.h"
#include "framework/save/ICoreSaveable.h"

namespace framework {

// The game's own server, as far as it knows players.
class GameServerFeature : public Feature, public ICoreSaveable {
public:
    GameServerFeature();
    std::vector<FeatureDependencyType> DependencyMask() const override;

    framework::PlayerCore PlayerCore;

    std::string SaveKey() const override { return "gs"; }
    void DescribeState(engine::Archive& state) override;

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;
};

}  // namespace framework
