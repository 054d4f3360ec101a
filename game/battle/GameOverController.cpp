#include "game/battle/GameOverController.h"

#include "engine/map/Camera.h"
#include "engine/picture/Renderer.h"
#include "engine/picture/Texture.h"
#include "engine/screen/Screen.h"
#include "framework/core/QNGC.h"
#include "framework/marketing/tracking/AppTrackingFeature.h"
#include "game/battle/BattleBooks.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/Opponent.h"
#include "game/data/FsmData.h"
#include "game/marketing/AnalyticManager.h"
#include "game/players/PlayerControllerAI.h"
#include "game/start/SceneLoader.h"

namespace game {

void GameOverController::ShowGameOverScreen() {
    BattleBooks::Get().BookEnded();
    SendAnalytics();
    screenshotTexture = TakeScreenshot();
    SceneLoader::Get().LoadSceneMain(Name);
}

void GameOverController::SendAnalytics() {
    const AnalyticManager& analytics = AnalyticManager::Get();
    const GameOverStatus status = Status();
    const bool isWin = State() == GameOverState::Win;
    switch (BattleManager::GameMode()) {
        case GameMode::QuickPvP:
            return analytics.SendQuickGameAnalytic(isWin, status);
        case GameMode::CustomPvP:
            return analytics.SendCustomGameAnalytic(isWin, status);
        case GameMode::Map:
            return analytics.SendMapGameAnalytic(isWin, status);
        default:
            break;
    }
    const Member* enemy = OpponentOf(BattleManager::ThisPlayer());
    if (enemy && dynamic_cast<const PlayerControllerAI*>(enemy->PlayerController.Get()))
        analytics.SendCompleteGameAnalytic(isWin, status, enemy->BotFsmData ? enemy->BotFsmData->name : "unknown");
}

engine::Task<> GameOverController::ShowAttAlert() {
    auto* tracking = framework::QNGC::Feature<framework::AppTrackingFeature>();
    if (!tracking)
        co_return;
    const auto status = co_await tracking->GetAppTrackingStatus();
    if (status.Success() && status.Result() != framework::AppTrackingStatus::Authorized)
        co_await tracking->TryToRequestAppTrackingAuthorization();
}

// Half the resolution is enough, because the picture is shown darkened, behind the result.
std::shared_ptr<engine::Texture> GameOverController::TakeScreenshot() {
    engine::Camera* camera = engine::Camera::Main();
    if (!camera || !engine::Renderer::Now())
        return nullptr;
    const engine::Screen& screen = engine::Screen::Get();
    const auto picture = engine::Texture::Target(screen.width / 2, screen.height / 2);
    const auto target = std::exchange(camera->target, picture);
    camera->Draw();
    camera->target = target;
    return picture;
}

}  // namespace game
