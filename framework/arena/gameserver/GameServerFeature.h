#pragma once

#include "framework/arena/gameserver/GameServerFeatureConfig.h"
#include "framework/arena/gameserver/PlayerCore.h"
#include "framework/core/features/Feature.h"
#include "framework/save/interfaces/ICoreSaveable.h"

namespace framework {

// The players' profiles on the game's own server.
class GameServerFeature : public Feature, public ICoreSaveable {
public:
    explicit GameServerFeature(const GameServerFeatureConfig& config);
    std::vector<FeatureDependencyType> DependencyMask() const override;

    framework::PlayerCore PlayerCore;

    std::string SaveKey() const override { return "gs"; }
    void DescribeState(engine::Archive& state) override;

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;

    const GameServerFeatureConfig config;
};

}  // namespace framework
