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

void RegisterArenaScreens() {
    engine::Classes::Get()
        .Add<BattleHistoryScreen>("BattleHistoryScreen")
        .Add<BattleInfo>("BattleInfo")
        .Add<BeginBattleAlert>("BeginBattleAlert")
        .Add<CancelBattleAlert>("CancelBattleAlert")
        .Add<CreateRoomAlert>("CreateRoomAlert")
        .Add<CustomPvpButton>("CustomPvpButton")
        .Add<EnemyIsFindMachineState>("EnemyIsFindMachineState")
        .Add<FindEnemyScreen>("FindEnemyScreen")
        .Add<LeaderListAlert>("LeaderListAlert")
        .Add<LobbyScreen>("LobbyScreen")
        .Add<PlayerInfo>("PlayerInfo")
        .Add<PlayerInfoLeader>("PlayerInfoLeader")
        .Add<PvPButtonsController>("PvPButtonsController")
        .Add<PvPLobbyButton>("PvPLobbyButton")
        .Add<RoomPreview>("RoomPreview")
        .Add<RoomScreen>("RoomScreen");
}

}  // namespace game
