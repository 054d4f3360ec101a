#include "game/battle/BattleManager.h"

#include <algorithm>
#include <string>

#include "engine/base/Enums.h"
#include "engine/base/Error.h"
#include "engine/core/App.h"
#include "engine/core/Waits.h"
#include "engine/data/Log.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/QNGC.h"
#include "game/battle/BattleInitializer.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/GameOverController.h"
#include "game/battle/GameScene.h"
#include "game/battle/Verdict.h"
#include "game/battle/net/PhotonManager.h"
#include "game/common/GameMessages.h"
#include "game/common/SoundManager.h"
#include "game/data/PrefabLinks.h"
#include "game/players/PlayerController.h"
#include "game/players/PlayerData.h"
#include "game/players/net/NetVictory.h"
#include "game/players/targets/TargetsController.h"
#include "game/progress/Lessons.h"
#include "game/progress/Saves.h"
#include "game/start/MenuScene.h"
#include "game/start/SceneLoader.h"

namespace game {

using engine::Log;
using engine::LogLevel;
using engine::NameOf;

namespace {

std::string TextOf(bool value) { return value ? "True" : "False"; }

void StopSounds() {
    if (!SoundManager::IsNull())
        SoundManager::Get()->Stop();
}

}  // namespace

bool BattleManager::Accept(std::shared_ptr<BattleSettings> next) {
    if (state == game::BattleState::Initializing || state == game::BattleState::Running) {
        Log(LogLevel::Error, "Can't start battle, current battle state " + NameOf(state));
        return false;
    }
    settings = std::move(next);
    prizeHold = HoldPrizes();
    ending.Stop();
    return true;
}

void BattleManager::StartBattle(std::shared_ptr<BattleSettings> next) {
    Log(LogLevel::Info, "StartBattle IsNetGame = " + TextOf(next->NetGame));
    if (!Accept(std::move(next)))
        return;
    Log(LogLevel::Info, "Battle started, config id " + std::to_string(settings->CastleConfig.Id));
    state = game::BattleState::Initializing;
    Lessons::Get().hasBattleFailed = false;
    StopSounds();
    SceneLoader::Get().ShowLoader(LoaderType::Full);
    setUp = engine::App::Get().Start(SetUp());
}

std::shared_ptr<void> BattleManager::HoldPrizes() {
    using framework::AlertsFeature;
    std::shared_ptr<void> held = lastHold.lock();
    if (auto* alerts = framework::QNGC::Feature<AlertsFeature>(); alerts && !held) {
        alerts->AddBlocker(this, framework::AlertKinds::Prize);
        held = {this, [](const void* blocker) {
                    if (auto* alerts = framework::QNGC::Feature<AlertsFeature>())
                        alerts->RemoveBlocker(blocker);
                }};
        lastHold = held;
    }
    return held;
}

void BattleManager::ResetBattleState() {
    setUp.Stop();  // otherwise two battles would be set up at once
    ending.Stop();
    state = game::BattleState::None;
}

void BattleManager::Enter(std::shared_ptr<BattleSettings> next) {
    if (!Accept(std::move(next)))
        return;
    state = game::BattleState::Running;
    Verdict::Get().Begin(*settings);
}

engine::Task<> BattleManager::SetUp() {
    bool isReady = false;
    try {
        co_await SceneLoader::Get().LoadSceneMain(GameScene::Name);
        isReady = co_await BattleInitializer::Get().InitializeBattle();
        if (isReady) {
            SceneLoaded(game::BattleState::Running);
            SoundManager::PlayMusic(PrefabLinks::Get().BackMusic, true, false);
            TargetsController::Get().BeginCheckTargets();
            co_await SceneLoader::Get().Uncover();
            playTutorial.Raise();
        }
    } catch (...) {
        engine::ReportException("The battle of castle " + std::to_string(settings->CastleConfig.Id) +
                                " cannot be set up");
        isReady = false;
    }
    if (!isReady) {
        Lessons::Get().hasBattleFailed = true;
        SceneLoaded(game::BattleState::Ended);
        if (IsNetGame())
            PhotonManager::Get().LeaveRoom();
        BattleInitializer::Get().DisposeBattle();
        SceneLoader::Get().LoadSceneMain(MenuScene::Name);
    }
}

void BattleManager::SceneLoaded(game::BattleState next) {
    Log(LogLevel::Info, "OnGameSceneLoaded " + NameOf(next) + " IsNetGame = " + TextOf(IsNetGame()));
    state = next;
    if (!IsRunning())
        return;
    Verdict::Get().Begin(*settings);
    onRunning.Raise();
}

void BattleManager::GameOver(GameOverState gameOverState, GameOverStatus gameOverStatus, float shownAfter) {
    if (state != game::BattleState::Running) {
        Log(LogLevel::Error, "Can't end battle, current battle state " + NameOf(state));
        return;
    }
    Verdict& verdict = Verdict::Get();
    if (!verdict.Decide(gameOverState, gameOverStatus))
        return;
    if (IsNetGame() && verdict.IsByGoals()) {
        NetVictory::Get().Tell(verdict.State());
        shownAfter = std::max(shownAfter, NetVictory::UntilCrossed);
    }
    if (shownAfter <= 0)
        return End();
    ending = engine::App::Get().Start(EndAfter(shownAfter));
}

// Between two devices, these are seconds of real time, because a pause here doesn't stop the other device.
engine::Task<> BattleManager::EndAfter(float seconds) {
    if (IsNetGame())
        co_await engine::RealSeconds(seconds);
    else
        co_await engine::Seconds(seconds);
    End();
}

void BattleManager::End() {
    const Verdict& verdict = Verdict::Get();
    Log(LogLevel::Info, "GameOver " + NameOf(verdict.State()) + " " + NameOf(verdict.Status()));
    state = game::BattleState::Ended;
    if (IsNetGame())
        PhotonManager::Get().LeaveRoom();
    TargetsController::Get().EndCheckTargets();
    StopSounds();
    GameOverController::Get().ShowGameOverScreen();
    Publish(EmptyMsg(MessageID::GameOver));
    engine::App::Get().Start(DisposeNextFrame());
}

void BattleManager::Leave() {
    if (state == game::BattleState::Initializing)
        return ResetBattleState();
    if (state != game::BattleState::Running)
        return;
    state = game::BattleState::Ended;
    ending.Stop();
    TargetsController::Get().EndCheckTargets();
    StopSounds();
    Publish(EmptyMsg(MessageID::GameOver));
    engine::App::Get().Start(DisposeNextFrame());
}

engine::Task<> BattleManager::DisposeNextFrame() {
    co_await engine::NextFrame();
    if (state == game::BattleState::Ended)  // otherwise the next battle is already loading
        BattleInitializer::Get().DisposeBattle();
}

const BattleSettings& BattleManager::Settings() {
    if (!HasSettings())
        throw engine::Error("no battle was started yet");
    return *Get().settings;
}

const MetaCastle& BattleManager::CastleConfig() { return Settings().CastleConfig; }
game::GameMode BattleManager::GameMode() { return Settings().GameMode; }
bool BattleManager::IsNetGame() { return HasSettings() && Settings().NetGame; }
bool BattleManager::IsRatingGame() { return HasSettings() && Settings().RatingGame; }
bool BattleManager::IsTutorial() { return HasSettings() && GameMode() == game::GameMode::Tutorial; }

std::span<const std::unique_ptr<Member>> BattleManager::Players() {
    if (!HasSettings())
        return {};
    return Settings().Players();
}

Member* BattleManager::ThisPlayer() { return HasSettings() ? Settings().ThisPlayer() : nullptr; }

PlayerController* BattleManager::ThisPlayerController() {
    const Member* player = ThisPlayer();
    return player ? player->PlayerController.Get() : nullptr;
}

std::shared_ptr<Member> BattleManager::Share(Member& member) { return {Get().settings, &member}; }

std::vector<Member*> BattleManager::GetOtherPlayers(const Member& member) {
    std::vector<Member*> others;
    for (const auto& player : Players())
        if (player.get() != &member)
            others.push_back(player.get());
    return others;
}

std::vector<Member*> BattleManager::GetEnemyPlayers(const Member& member, bool countNeutrals) {
    std::vector<Member*> enemies = GetOtherPlayers(member);
    std::erase_if(enemies, [&](const Member* other) {
        return !other->IsEnemyOf(member) || (!countNeutrals && other->PlayerType == PlayerType::Neutral);
    });
    return enemies;
}

std::vector<Member*> BattleManager::GetOtherPlayers(int id) {
    const Member* member = FindPlayerById(id);
    return member ? GetOtherPlayers(*member) : std::vector<Member*>();
}

std::vector<Member*> BattleManager::GetEnemyPlayers(int id, bool countNeutrals) {
    const Member* member = FindPlayerById(id);
    return member ? GetEnemyPlayers(*member, countNeutrals) : std::vector<Member*>();
}

Member* BattleManager::FindPlayerById(int id) {
    for (const auto& player : Players())
        if (player->Id == id)
            return player.get();
    Log(LogLevel::Error, "Can't find player with id " + std::to_string(id));
    return nullptr;
}

PlayerController* BattleManager::FindPlayerControllerById(int id) {
    const Member* player = FindPlayerById(id);
    return player ? player->PlayerController.Get() : nullptr;
}

}  // namespace game
