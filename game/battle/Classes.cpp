#include "game/battle/Classes.h"

#include "engine/base/Classes.h"
#include "game/ai/Classes.h"
#include "game/battle/GameScene.h"
#include "game/battle/MoneyControllerComponent.h"
#include "game/battle/PauseScene.h"
#include "game/battle/net/PhotonNetControllerGame.h"
#include "game/battle/net/RemoveComponentsIfWebGame.h"
#include "game/map/Classes.h"
#include "game/map/towers/Classes.h"
#include "game/players/Classes.h"
#include "game/players/targets/Classes.h"
#include "game/units/Classes.h"
#include "game/units/effects/Classes.h"
#include "game/units/fight/Classes.h"
#include "game/units/shots/Classes.h"

namespace game {

void RegisterBattle() {
    engine::Classes::Get()
        .Add<GameScene, MoneyControllerComponent, PauseScene, PhotonNetControllerGame, RemoveComponentsIfWebGame>();
    RegisterUnits();
    RegisterEffects();
    RegisterFight();
    RegisterShots();
    RegisterMap();
    RegisterTowers();
    RegisterPlayers();
    RegisterTargets();
    RegisterMinds();
}

}  // namespace game
