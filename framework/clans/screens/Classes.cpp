#include "framework/clans/screens/Classes.h"

#include "engine/base/Classes.h"
#include "framework/clans/screens/BattleClanRow.h"
#include "framework/clans/screens/BattleEventFragment.h"
#include "framework/clans/screens/ClanInfoFragment.h"
#include "framework/clans/screens/ClanJoinRequestsFragment.h"
#include "framework/clans/screens/GamesFragment.h"
#include "framework/clans/screens/InviteCells.h"
#include "framework/clans/screens/InvitesFragment.h"
#include "framework/clans/screens/JoinRequestCell.h"
#include "framework/clans/screens/JoinRequests.h"
#include "framework/clans/screens/SupportFragment.h"
#include "framework/clans/screens/TopSwitchController.h"
#include "framework/clans/screens/UserCellController.h"
#include "framework/clans/screens/edit/ClanEditFragment.h"
#include "framework/clans/screens/edit/ClanEditSubmitControl.h"
#include "framework/clans/screens/edit/ScoreRequirementEditController.h"
#include "framework/clans/screens/info/ClanInfoControllerLandscape.h"
#include "framework/clans/screens/info/JoinButtons.h"
#include "framework/clans/screens/info/SwitchController.h"
#include "framework/clans/screens/info/UsersListController.h"
#include "framework/clans/screens/resources/GameResourceItem.h"
#include "framework/clans/screens/resources/ResourceRequestFragment.h"
#include "framework/clans/screens/resources/ResourceTakeFragment.h"
#include "framework/clans/screens/resources/ResourceTakeItem.h"
#include "framework/clans/screens/tops/ClanCellController.h"
#include "framework/clans/screens/tops/ClanTopFilterSelectorController.h"
#include "framework/clans/screens/tops/ClanTopFragment.h"
#include "framework/clans/screens/tops/ClanTopListController.h"
#include "framework/clans/screens/tops/ClanTopRollable.h"
#include "framework/clans/screens/tops/CountriesTopController.h"
#include "framework/clans/screens/tops/PlayerTopListController.h"
#include "framework/clans/screens/tops/SearchingController.h"
#include "framework/clans/screens/tops/TopMarkController.h"
#include "framework/clans/screens/tops/TopSwitchController.h"

namespace framework {

void RegisterClanScreens() {
    engine::Classes::Get()
        .Add<ClanInfoFragment, ClanJoinRequestsFragment, GamesFragment, InvitesFragment, JoinRequestCell, JoinRequests,
             RewardController, SupportFragment, UncollectedInviteController, UserCellController,
             BaseTop::TopSwitchController>()
        .Add<ClanCellController, ClanTopFilterSelectorController, ClanTopFragment, ClanTopListController,
             ClanTopRollable, CountriesTopController, PlayerTopListController, SearchingController, TopMarkController,
             TopUserCellController>()
        .Add<ClanTop::TopSwitchController>("ClanTopSwitchController")
        .Add<BattleClanRow, BattleEventFragment>()
        .Add<ClanInfoControllerLandscape, EngagedButtonController, JoinButtonController, SwitchController,
             UsersListController>()
        .Add<ClanEditFragment, ClanEditSubmitControl, ScoreRequirementEditController>()
        .Add<GameResourceItem, ResourceRequestFragment, ResourceTakeFragment, ResourceTakeItem>();
}

}  // namespace framework
