/*
 * Makes the arena components known to the engine's class registry, in one call that names each of
 * them as a template argument.
 */
#include "game/ui/meta/arena/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/meta/arena/BattleHistoryScreen.h"
#include "game/ui/meta/arena/BattleInfo.h"
#include "game/ui/meta/arena/BeginBattleAlert.h"
#include "game/ui/meta/arena/CancelBattleAlert.h"
#include "game/ui/meta/arena/CreateRoomAlert.h"
#include "game/ui/meta/arena/CustomPvpButton.h"
#include "game/ui/meta/arena/EnemyIsFindMachineState.h"
#include "game/ui/meta/arena/FindEnemyScreen.h"
#include "game/ui/meta/arena/LeaderListAlert.h"
#include "game/ui/meta/arena/LobbyScreen.h"
#include "game/ui/meta/arena/PlayerInfo.h"
#include "game/ui/meta/arena/PvPButtonsController.h"
#include "game/ui/meta/arena/PvPLobbyButton.h"
#include "game/ui/meta/arena/RoomPreview.h"
#include "game/ui/meta/arena/RoomScreen.h"

namespace game {

// The list holds rows and helpers as well as screens. PlayerInfoLeader has no include of its own
// because it comes with LeaderListAlert.h. PvPButton, the base of CustomPvpButton, isn't listed
// itself.
void RegisterArenaScreens() {
    engine::Classes::Get()
        .Add<BattleHistoryScreen, BattleInfo, BeginBattleAlert, CancelBattleAlert, CreateRoomAlert, CustomPvpButton,
             EnemyIsFindMachineState, FindEnemyScreen, LeaderListAlert, LobbyScreen, PlayerInfo, PlayerInfoLeader,
             PvPButtonsController, PvPLobbyButton, RoomPreview, RoomScreen>();
}

}  // namespace game
