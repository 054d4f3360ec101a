#include "game/flow/GameOverController.h"

#include "game/flow/MenuScene.h"
#include "game/flow/SceneLoader.h"

namespace game {

void GameOverController::ShowGameOverScreen(GameOverState gameOverState, GameOverStatus gameOverStatus) {
    state = gameOverState;
    status = gameOverStatus;
    SceneLoader::Get().ShowLoader(LoaderType::Full);
    SceneLoader::Get().LoadSceneMain(MenuScene::Name);
}

}  // namespace game
