#include "game/battle/GameOverController.h"

#include "engine/map/Camera.h"
#include "engine/picture/Renderer.h"
#include "engine/picture/Texture.h"
#include "engine/screen/Screen.h"
#include "engine/translations/TextTable.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/ErrorAlert.h"
#include "framework/core/QNGC.h"
#include "framework/core/SaveTogether.h"
#include "framework/core/TimeModule.h"
#include "framework/marketing/tracking/AppTrackingFeature.h"
#include "game/arena/ArenaResult.h"
#include "game/battle/BattleRewards.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/Opponent.h"
#include "game/data/FsmData.h"
#include "game/goods/shop/BattleOffers.h"
#include "game/marketing/AnalyticManager.h"
#include "game/players/PlayerController.h"
#include "game/players/PlayerControllerAI.h"
#include "game/progress/Campaign.h"
#include "game/progress/Lessons.h"
#include "game/progress/Progress.h"
#include "game/progress/Saves.h"
#include "game/quests/QuestsManager.h"
#include "game/start/SceneLoader.h"

namespace game {

void GameOverController::ShowGameOverScreen() {
    const BattleSettings& battle = BattleManager::Settings();
    ArenaResult::Get().Book(battle);
    Book(battle);
    SendAnalytics();
    screenshotTexture = TakeScreenshot();
    SceneLoader::Get().LoadSceneMain(Name);
}

// Only battles of the arena that were fought to an end.
void GameOverController::AddQuestsProgress(GameMode mode) {
    const Verdict& verdict = Verdict::Get();
    if (!verdict.IsFought() || verdict.Status() == GameOverStatus::GoalFailed || !ArenaMode(mode))
        return;
    QuestsManager& quests = QuestsManager::Get();
    if (verdict.State() == GameOverState::Win) {
        quests.AddProgress(QuestType::winBattleCounter);
        quests.AddProgress(QuestType::winBattleCastleLevel, {verdict.CastleLevel()});
    }
    quests.AddProgress(QuestType::playBattleCounter);
}

void GameOverController::Book(const BattleDefinition& battle) const {
    Verdict& verdict = Verdict::Get();
    const bool isWin = verdict.State() == GameOverState::Win;
    const bool isHandedOver = ArenaResult::Get().isHandedOver;
    if (!isHandedOver)
        AddQuestsProgress(battle.GameMode);
    if (battle.GameMode == GameMode::Map)
        Campaign::Get().EndFight(static_cast<int>(battle.CastleConfig.Id), isWin);
    Saves& saves = Saves::Get();
    if (isWin)
        Progress::Win(battle);
    const bool hasWon = isWin && Lessons::AreLearned();
    if (hasWon)
        saves.PutBoolean("show_rate_stars", true);  // from now on he may be asked how he likes it
    if (hasWon && !battle.NetGame)
        saves.PutLong("map_countdown", framework::TimeModule::TotalTime() + battle.CastleConfig.MapCountdown);
    BattleRewards::Get().Give(battle, isHandedOver ? GameOverState::Tie : verdict.State(),
                              verdict.IsFought() && !isHandedOver);
    TellOffers(battle, isWin);
    saves.PutInt("count_all_fight", saves.GetInt("count_all_fight") + 1);
    saves.PutBoolean("battle_going", false);
    verdict.Forget();
    saves.Save();
}

void GameOverController::BookInterrupted() const {
    while (const std::optional<BattleDefinition> battle = Verdict::Get().Recall()) {
        if (ArenaResult::IsInterrupted())
            return ArenaResult::Get().BookInterrupted(*battle);
        const bool isWin = State() == GameOverState::Win;
        if (isWin && Progress::HasWon(*battle)) {  // on another device since: it pays once
            Verdict::Get().Forget();
            continue;
        }
        framework::ByItself([&] { Book(*battle); });
        if (isWin && battle->GameMode == GameMode::Map && Verdict::Get().IsLast())
            TellOfCastle();
    }
}

void GameOverController::TellOfCastle() {
    const engine::TextTable& texts = engine::TextTable::Get();
    if (auto* alerts = framework::QNGC::Feature<framework::AlertsFeature>())
        alerts->AddAlert(std::make_shared<framework::ErrorAlert>(
            texts.Find("VICTORY"), texts.Find("INTERRUPTED_CASTLE_WON"), texts.Find("GOT_IT"), [] {}));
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

// The picture lies dark behind the result: half as fine is enough.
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
