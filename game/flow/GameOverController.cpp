#include "game/flow/GameOverController.h"

#include "game/flow/BattleRewards.h"
#include "game/flow/MenuScene.h"
#include "game/flow/Progress.h"
#include "game/flow/Saves.h"
#include "game/flow/SceneLoader.h"
#include "game/flow/shop/BattleOffers.h"

namespace game {

void GameOverController::ShowGameOverScreen(GameOverState gameOverState, GameOverStatus gameOverStatus) {
    state = gameOverState;
    status = gameOverStatus;
    if (state == GameOverState::Win) {
        Progress::Win(BattleManager::Settings());
        Saves& saves = Saves::Get();
        if (saves.GetBoolean("is_tutorial_complete"))
            saves.PutBoolean("show_rate_stars", true);  // a good moment to ask how he likes it
    }
    BattleRewards::Get().Give(BattleManager::Settings(), state);
    TellOffers(BattleManager::Settings(), state == GameOverState::Win);
    SceneLoader::Get().ShowLoader(LoaderType::Full);
    SceneLoader::Get().LoadSceneMain(MenuScene::Name);
}

}  // namespace game
