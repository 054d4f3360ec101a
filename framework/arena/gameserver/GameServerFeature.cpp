#include "framework/arena/gameserver/GameServerFeature.h"

#include "engine/base/Archive.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/backend/network/Servers.h"
#include "framework/core/features/IFeatureStorage.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "remote/gameserver/Player.h"

namespace framework {

GameServerFeature::GameServerFeature(const GameServerFeatureConfig& config)
    : Feature(FeatureDependencyType::GameServer, "GameServer Feature"), config(config) {}

std::vector<FeatureDependencyType> GameServerFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {CoreDefaults, ZELK, ZELKFiles, Screens};
}

engine::Task<foundation::AsyncResult<>> GameServerFeature::InitProcess(const FeaturesInitOptions&,
                                                                       IFeatureStorage& featureStorage) {
    PlayerCore.Params = ContentFiles::Get().ReadParams<GameServerParams>(config.paramsFileName);
    PlayerCore.ProfileConfiguration = config.profileConfiguration;
    Servers::Get().SetAddress(remote::gameServer, PlayerCore.Params.Server);
    if (const auto* screens = featureStorage.GetFeature<ScreensFeature>())
        screens->CoreScreensSystem().ConnectPlayers(&PlayerCore);
    co_return foundation::AsyncResult<>();
}

void GameServerFeature::DescribeState(engine::Archive& state) { state("registered", PlayerCore.registered); }

}  // namespace framework
