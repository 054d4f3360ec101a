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
#include "framework/clans/screens/SupportFragment.h"
#include "framework/clans/screens/TopSwitchController.h"
#include "framework/clans/screens/UserCellController.h"
#include "framework/clans/screens/tops/ClanCellController.h"
#include "framework/clans/screens/tops/ClanTopFilterSelectorController.h"
#include "framework/clans/screens/tops/ClanTopFragment.h"
#include "framework/clans/screens/tops/ClanTopListController.h"
#include "framework/clans/screens/tops/PlayerTopListController.h"
#include "framework/clans/screens/tops/SearchingController.h"
#include "framework/clans/screens/tops/TopMarkController.h"

namespace framework {

void RegisterClanScreens() {
    engine::Classes::Get()
        .Add<ClanInfoFragment, ClanJoinRequestsFragment, GamesFragment, InvitesFragment, JoinRequestCell,
             RewardController, SupportFragment, UncollectedInviteController, UserCellController,
             BaseTop::TopSwitchController>()
        .Add<ClanCellController, ClanTopFilterSelectorController, ClanTopFragment, ClanTopListController,
             PlayerTopListController, SearchingController, TopMarkController, TopUserCellController>()
        .Add<BattleClanRow, BattleEventFragment>();
}

}  // namespace framework
