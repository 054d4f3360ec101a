#include "game/flow/GameOverController.h"

#include "engine/objects/Scenes.h"

namespace game {

void GameOverController::ShowGameOverScreen(GameOverState gameOverState, GameOverStatus gameOverStatus) {
    state = gameOverState;
    status = gameOverStatus;
    engine::Scenes::Get().Load("MenuScene");
}

}  // namespace game
