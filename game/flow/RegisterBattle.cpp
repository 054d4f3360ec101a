#include "game/flow/RegisterBattle.h"

#include "game/ai/Classes.h"
#include "game/map/Classes.h"
#include "game/map/towers/Classes.h"
#include "game/players/Classes.h"
#include "game/players/targets/Classes.h"
#include "game/ui/battle/Classes.h"
#include "game/units/Classes.h"
#include "game/units/effects/Classes.h"
#include "game/units/fight/Classes.h"
#include "game/units/shots/Classes.h"

namespace game {

void RegisterBattle() {
    RegisterUnits();
    RegisterEffects();
    RegisterFight();
    RegisterShots();
    RegisterMap();
    RegisterTowers();
    RegisterPlayers();
    RegisterTargets();
    RegisterMinds();
    RegisterBattleScreen();
}

}  // namespace game
