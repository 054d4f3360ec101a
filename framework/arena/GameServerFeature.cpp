#include "framework/arena/GameServerFeature.h"

#include "engine/base/Archive.h"
#include "framework/core/features/IFeatureStorage.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"

namespace framework {

GameServerFeature::GameServerFeature() : Feature(FeatureDependencyType::GameServer, "GameServer Feature") {}

std::vector<FeatureDependencyType> GameServerFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {CoreDefaults, Screens};
}

engine::Task<foundation::AsyncResult<>> GameServerFeature::InitProcess(const FeaturesInitOptions&,
                                                                       IFeatureStorage& featureStorage) {
    if (const auto* screens = featureStorage.GetFeature<ScreensFeature>())
        screens->CoreScreensSystem().ConnectPlayers(&PlayerCore);
    co_return foundation::AsyncResult<>();
}

void GameServerFeature::DescribeState(engine::Archive& state) { state("registered", PlayerCore.registered); }

}  // namespace framework
