/*
 * Holds the game to a chosen speed and registers its player once the server has validated him.
 */
#include "tools/program/Meeting.h"

#include <chrono>
#include <thread>

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "framework/arena/gameserver/GameServerFeature.h"
#include "framework/core/QNGC.h"
#include "game/players/ServerPlayerManager.h"

namespace tools {

engine::Task<> KeepPace(float pace) {
    const auto begin = std::chrono::steady_clock::now();
    const double first = engine::Clock::Get().RealTime();
    while (true) {
        // Compares totals since the start, so later frames make up for a slow one. At pace 4, 2
        // seconds on the game's clock are due 0.5 real seconds after the start. `pace` must be
        // above 0.
        const std::chrono::duration<double> passed((engine::Clock::Get().RealTime() - first) / pace);
        std::this_thread::sleep_until(begin + passed);
        co_await engine::NextFrame();
    }
}

engine::Task<> Register(std::string name) {
    framework::PlayerCore& player = framework::QNGC::Feature<framework::GameServerFeature>()->PlayerCore;
    co_await engine::Until([] { return game::ServerPlayerManager::Get().IsPlayerValidated(); });
    // Checks the player's state rather than the call's result, and waits a real second between
    // attempts.
    while (!player.Registered()) {
        co_await player.RegisterPlayer(name, nullptr, {});
        co_await engine::RealSeconds(1);
    }
}

}  // namespace tools
