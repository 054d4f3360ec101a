#include "app/Duel.h"

#include <chrono>
#include <cstdio>
#include <thread>

#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/match/Rooms.h"
#include "engine/objects/Scenes.h"
#include "engine/run/AppState.h"
#include "game/common/P.h"
#include "game/data/CastlesConfig.h"
#include "game/flow/BattleManager.h"
#include "game/flow/MenuScene.h"
#include "game/flow/SelfPlay.h"
#include "game/flow/net/PhotonManager.h"

namespace app {

using game::BattleManager;
using game::PhotonManager;

// Without a window frames come as fast as they can; the other player's clock does not.
static engine::Task<> KeepPace() {
    const auto begin = std::chrono::steady_clock::now();
    const double first = engine::Clock::Get().RealTime();
    while (true) {
        std::this_thread::sleep_until(begin + std::chrono::duration<double>(engine::Clock::Get().RealTime() - first));
        co_await engine::NextFrame();
    }
}

static engine::Task<> Fight() {
    co_await engine::Until([] { return engine::Scenes::Get().Named(game::MenuScene::Name); });
    if (!engine::App::Get().Options().window)
        engine::App::Get().Start(KeepPace());
    PhotonManager& others = PhotonManager::Get();
    others.Initialize();
    while (engine::Rooms::Get().Players().size() < 2) {
        co_await engine::Until([&] { return others.InLobby() || engine::Rooms::Get().Players().size() == 2; });
        if (others.InLobby())
            others.JoinRandomOrCreate(game::GameMode::QuickPvP, game::CastleConfigType::Arena,
                                      game::P::Get().castlesConfig->Arenas.front(), true, {}, {}, {});
        co_await engine::NextFrame();
    }
    others.LaunchGame();
    game::SelfPlay::Get().Begin();
    co_await engine::Until([] { return BattleManager::BattleState() == game::BattleState::Ended; });
    std::printf("Duel: %s\n", game::SelfPlay::Get().Report().c_str());
    std::fflush(stdout);
    if (!engine::App::Get().Options().window)
        engine::AppState::Get().Quit();
}

void FightDuel() { engine::App::Get().Start(Fight()); }

}  // namespace app
