#include "game/battle/PauseScene.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scenes.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/battle/BattleManager.h"
#include "game/battle/GameScene.h"
#include "game/common/SoundManager.h"
#include "game/start/SceneLoader.h"

namespace game {

void PauseScene::Describe(engine::Archive& archive) {
    archive.Needs("Ribbon/Title", title)
        .Needs("Panel/Text", cost)
        .Needs("Yes", continueButton)
        .Needs("No", leaveButton);
}

void PauseScene::OnStart() {
    const engine::TextTable& texts = engine::TextTable::Get();
    if (BattleManager::IsNetGame())
        title->text = texts.Find("THE_BATTLE_GOES_ON");
    else
        cost->text = texts.Find("LEAVE_OR_STAY_AWAY_AND_THE_BATTLE_IS_LOST", {GameScene::LongestAbsence() / 60});
    continueButton->onClick.Connect(this, &PauseScene::ContinueGame);
    leaveButton->onClick.Connect(this, &PauseScene::ExitGame);
}

// Closes this window. Usually the battle closes it, but the scene may have been opened without a battle.
static void Unload() {
    if (SceneLoader::Get().SceneLoaded(PauseScene::Name))
        SceneLoader::Get().UnloadScene(PauseScene::Name);
}

void PauseScene::ContinueGame() {
    if (auto* battle = engine::Scenes::Get().Find<GameScene>())
        return battle->UnpauseGame();
    Unload();
}

void PauseScene::ExitGame() {
    if (!BattleManager::IsRunning())
        return;  // the second of two quick taps
    if (!SoundManager::IsNull())
        SoundManager::Get()->Stop();
    ContinueGame();
    BattleManager::Get().GameOver(GameOverState::Lose, GameOverStatus::Left);
}

}  // namespace game
