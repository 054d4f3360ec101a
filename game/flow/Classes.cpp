#include "game/flow/Classes.h"

#include "engine/base/Classes.h"
#include "game/flow/CoreInit.h"
#include "game/flow/GameScene.h"
#include "game/flow/LoaderController.h"
#include "game/flow/MenuScene.h"
#include "game/flow/MoneyControllerComponent.h"
#include "game/flow/PauseScene.h"
#include "game/flow/RemoveComponentsIfWebGame.h"
#include "game/flow/net/PhotonNetControllerGame.h"

namespace game {

void RegisterFlow() {
    engine::Classes::Get()
        .Add<CoreInit, GameScene, LoaderController, MenuScene, MoneyControllerComponent, PauseScene,
             PhotonNetControllerGame, RemoveComponentsIfWebGame>();
}

}  // namespace game
