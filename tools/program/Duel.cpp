#include "tools/program/Duel.h"

#include <cstdio>

#include "engine/base/Enums.h"
#include "engine/base/Random.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Scenes.h"
#include "engine/run/AppState.h"
#include "game/battle/BattleManager.h"
#include "game/battle/GameOverController.h"
#include "game/battle/net/PhotonManager.h"
#include "game/common/P.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/start/MenuScene.h"
#include "tools/program/DuelTrack.h"
#include "tools/program/Duelist.h"
#include "tools/program/Meeting.h"

namespace tools {

using game::BattleManager;
using game::PhotonManager;

static bool IsInRoom() { return engine::RoomClient::Get().State() == engine::RoomState::InRoom; }
static bool HasOpponent() { return IsInRoom() && engine::RoomClient::Get().Players().size() == 2; }

static engine::Task<> FindOpponent() {
    co_await Register("Duelist");
    PhotonManager& others = PhotonManager::Get();
    others.Initialize();
    const auto& arenas = game::P::Get().castlesConfig->Arenas;
    while (!HasOpponent()) {
        // The time is random. Otherwise two games that open rooms at the same moment would do so again and again.
        const double end = engine::Clock::Get().RealTime() + engine::Random::Get().Range(5.0f, 20.0f);
        co_await engine::Until(
            [&] { return others.InLobby() || HasOpponent() || engine::Clock::Get().RealTime() >= end; });
        if (IsInRoom() && !HasOpponent())
            others.LeaveRoom();
        if (others.InLobby())
            others.JoinRandomOrCreate(game::GameMode::QuickPvP, game::CastleConfigType::Arena,
                                      arenas[engine::Random::Get().Range(0, static_cast<int>(arenas.size()))], true, {},
                                      {}, {});
        co_await engine::NextFrame();
    }
}

static engine::Task<> Fight(DuelOptions options) {
    const bool isWatched = engine::App::Get().Options().window;
    if (!isWatched)
        engine::App::Get().Start(KeepPace(options.pace));
    do {
        co_await engine::Until([] { return engine::Scenes::Get().Named(game::MenuScene::Name); });
        co_await FindOpponent();
        if (!PhotonManager::Get().LaunchGame())
            continue;  // the battle can't start, so this game looks for another opponent
        co_await engine::Until([] { return BattleManager::BattleState() >= game::BattleState::Running; });
    } while (!BattleManager::IsRunning());  // the opponent has left before the battle started
    engine::App::Get().Start(Duelist::Play());
    const double begin = engine::Clock::Get().Time();
    if (!options.track.empty())
        co_await DuelTrack(options.track, options.pace).Follow();
    co_await engine::Until([] { return BattleManager::BattleState() == game::BattleState::Ended; });
    const game::GameOverController& result = game::GameOverController::Get();
    std::printf("Duel: %s, %s, after %.0f s, castle %lld\n", engine::NameOf(result.State()).c_str(),
                engine::NameOf(result.Status()).c_str(), engine::Clock::Get().Time() - begin,
                static_cast<long long>(BattleManager::CastleConfig().Id));
    std::fflush(stdout);
    if (isWatched)
        co_return;
    co_await engine::RealSeconds(8);  // the last messages may take so long to reach the other device
    engine::AppState::Get().Quit();
}

void FightDuel(const DuelOptions& options) { engine::App::Get().Start(Fight(options)); }

}  // namespace tools
