#include "game/flow/GameScene.h"

#include <utility>

#include "engine/core/Waits.h"
#include "engine/match/Rooms.h"
#include "engine/objects/Object.h"
#include "engine/run/AppState.h"
#include "engine/translations/TextTable.h"
#include "game/common/GameMessages.h"
#include "game/common/P.h"
#include "game/common/RunAfter.h"
#include "game/flow/BattleManager.h"
#include "game/flow/MoneyController.h"
#include "game/players/PlayerController.h"
#include "game/ui/battle/MapInput.h"

namespace game {

void GameScene::OnStart() { Start(Open()); }

engine::Task<> GameScene::Open() {
    co_await engine::Until([] { return BattleManager::IsRunning(); });
    if (BattleManager::IsNetGame())
        WatchOthers();
    Initialize();
}

void GameScene::Initialize() {
    MoneyController::Get().StartValue();
    if (const PlayerController* player = BattleManager::ThisPlayerController())
        MapInput::ScrollCameraTo(player->PointToFirstMove.front()->Position(), 0);
}

void GameScene::WatchOthers() {
    engine::Rooms& rooms = engine::Rooms::Get();
    if (rooms.State() != engine::RoomState::InRoom)
        return OnDisconnected();
    if (static_cast<int>(rooms.Players().size()) < rooms.Room().maxPlayers)
        return OnPlayerLeftRoom();
    rooms.onPlayerLeft.Connect(this, [this](const engine::RoomPlayer&) { OnPlayerLeftRoom(); });
    rooms.onDisconnected.Connect(this, [this](const std::string&) { OnDisconnected(); });
    engine::AppState::Get().onPause.Connect(this, &GameScene::OnPause);
    playerLeaveCountdown = P::Get().GetTimeSeconds();
}

void GameScene::OnPlayerLeftRoom() {
    constexpr float untilRead = 2;
    EndNetGame(GameOverState::Win, GameOverStatus::OpponentLeftOrDisconnected, "OPPONENT_DISCONNECTED", untilRead);
}

void GameScene::OnDisconnected() {
    EndNetGame(GameOverState::Lose, GameOverStatus::Disconnected, "YOU_DISCONNECTED", 0);
}

void GameScene::OnPause(bool isPaused) {
    if (isPaused && !std::exchange(isOver, true) && BattleManager::IsRunning())
        BattleManager::Get().GameOver(GameOverState::Lose, GameOverStatus::PausePvP);
}

void GameScene::EndNetGame(GameOverState gameOverState, GameOverStatus gameOverStatus, const char* text, float delay) {
    constexpr std::int64_t playerLeaveDelay = 5;
    if (std::exchange(isOver, true) || !BattleManager::IsRunning())
        return;
    if (P::Get().GetTimeSeconds() - playerLeaveCountdown < playerLeaveDelay)
        return BattleManager::Get().GameOver(GameOverState::Tie, gameOverStatus);
    const engine::TextTable& texts = engine::TextTable::Get();
    Publish(ShowFullScreenAlertMsg(texts.Find("MESSAGE", {}, engine::LetterCase::FirstUpper),
                                   texts.Find(text, {}, engine::LetterCase::Upper), false));
    const auto end = [gameOverState, gameOverStatus] {
        if (BattleManager::IsRunning())
            BattleManager::Get().GameOver(gameOverState, gameOverStatus);
    };
    if (delay > 0)
        RunAfter(this, delay, end);
    else
        end();
}

}  // namespace game
