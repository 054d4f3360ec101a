#include "framework/arena/Classes.h"

#include "engine/base/Classes.h"
#include "framework/arena/GameServerFeature.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/arena/PVPArenaLeagueChangedAlert.h"
#include "framework/core/features/FeatureKinds.h"

namespace framework {

void RegisterArena() {
    FeatureKinds::Get()
        .Add<GameServerFeature>(FeatureDependencyType::GameServer)
        .Add<PVPArenaFeature>(FeatureDependencyType::PVPArena);
    engine::Classes::Get().Add<PVPArenaLeagueChangedAlertController>();
}

}  // namespace framework
