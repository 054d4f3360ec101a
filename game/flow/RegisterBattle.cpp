#include "game/flow/RegisterBattle.h"

#include "game/map/Classes.h"
#include "game/players/Classes.h"
#include "game/players/targets/Classes.h"
#include "game/ui/battle/Classes.h"
#include "game/units/Classes.h"

namespace game {

void RegisterBattle() {
    RegisterUnits();
    RegisterMap();
    RegisterPlayers();
    RegisterTargets();
    RegisterBattleScreen();
}

}  // namespace game
