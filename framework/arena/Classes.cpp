#include "framework/arena/Classes.h"

#include "engine/base/Classes.h"
#include "framework/arena/PVPArenaBadgeAlert.h"
#include "framework/arena/PVPArenaContentView.h"
#include "framework/arena/PVPArenaEnergyPurchaseAlert.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/arena/PVPArenaFragment.h"
#include "framework/arena/PVPArenaLeagueChangedAlert.h"
#include "framework/arena/PVPArenaLeaguesPanel.h"
#include "framework/arena/PVPArenaMenuView.h"
#include "framework/arena/PVPArenaSeasonEndedAlert.h"
#include "framework/arena/gameserver/GameServerFeature.h"
#include "framework/arena/gameserver/PlayerEditFragment.h"
#include "framework/arena/gameserver/PlayerInfoFragment.h"
#include "framework/arena/gameserver/PlayerNameField.h"
#include "framework/arena/gameserver/PlayerRegisterPanel.h"
#include "framework/arena/gameserver/PredefinedIconView.h"
#include "framework/core/features/FeatureKinds.h"

namespace framework {

void RegisterArena() {
    FeatureKinds::Get()
        .Add<GameServerFeature, GameServerFeatureConfig>(FeatureDependencyType::GameServer)
        .Add<PVPArenaFeature, PVPArenaFeatureConfig>(FeatureDependencyType::PVPArena);
    engine::Classes::Get()
        .Add<PVPArenaBadgeAlertController, PVPArenaEnergyPurchaseAlertController, PVPArenaEnergyPurchaseWithAdsItem,
             PVPArenaEnergyPurchaseWithCurrencyItem, PVPArenaEnergyPurchaseWithShopItem,
             PVPArenaLeagueChangedAlertController, PVPArenaSeasonEndedWithBadgeAlertController,
             PVPArenaSeasonEndedWithoutBadgeAlertController>()
        .Add<PVPArenaFragment, PVPArenaMenuView, PVPArenaUserItemView, PVPArenaDroplist, PVPArenaContentView,
             NotchProgressView, PVPArenaLeaguesPanel, PVPArenaLeagueItemView>()
        .Add<PlayerRegisterPanel, PlayerInfoFragment, PlayerEditFragment, PlayerNameField, PredefinedIconView>();
}

}  // namespace framework
