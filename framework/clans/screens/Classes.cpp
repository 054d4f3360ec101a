#include "framework/clans/screens/Classes.h"

#include "engine/base/Classes.h"
#include "framework/clans/screens/ClanInfoFragment.h"
#include "framework/clans/screens/ClanJoinRequestsFragment.h"
#include "framework/clans/screens/GamesFragment.h"
#include "framework/clans/screens/InviteCells.h"
#include "framework/clans/screens/InvitesFragment.h"
#include "framework/clans/screens/JoinRequestCell.h"
#include "framework/clans/screens/SupportFragment.h"
#include "framework/clans/screens/TopSwitchController.h"
#include "framework/clans/screens/UserCellController.h"

namespace framework {

void RegisterClanScreens() {
    engine::Classes::Get()
        .Add<ClanInfoFragment, ClanJoinRequestsFragment, GamesFragment, InvitesFragment, JoinRequestCell,
             RewardController, SupportFragment, UncollectedInviteController, UserCellController,
             BaseTop::TopSwitchController>();
}

}  // namespace framework
