#include "game/flow/GameScene.h"

#include "engine/core/Waits.h"
#include "engine/objects/Object.h"
#include "game/flow/BattleManager.h"
#include "game/flow/MoneyController.h"
#include "game/players/PlayerController.h"
#include "game/ui/battle/MapInput.h"

namespace game {

void GameScene::OnStart() { Start(Open()); }

engine::Task<> GameScene::Open() {
    co_await engine::Until([] { return BattleManager::IsRunning(); });
    Initialize();
}

void GameScene::Initialize() {
    MoneyController::Get().StartValue();
    if (const PlayerController* player = BattleManager::ThisPlayerController())
        MapInput::ScrollCameraTo(player->PointToFirstMove.front()->Position(), 0);
}

}  // namespace game
