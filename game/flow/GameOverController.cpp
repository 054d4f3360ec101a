#include "game/flow/GameOverController.h"

#include "game/flow/MenuScene.h"
#include "game/flow/Progress.h"
#include "game/flow/SceneLoader.h"

namespace game {

void GameOverController::ShowGameOverScreen(GameOverState gameOverState, GameOverStatus gameOverStatus) {
    state = gameOverState;
    status = gameOverStatus;
    if (state == GameOverState::Win)
        Progress::Win(BattleManager::Settings());
    SceneLoader::Get().ShowLoader(LoaderType::Full);
    SceneLoader::Get().LoadSceneMain(MenuScene::Name);
}

}  // namespace game
