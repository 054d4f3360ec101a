#include "framework/arena/PVPArenaSynchronizer.h"

#include <algorithm>
#include <utility>

#include "engine/core/Waits.h"
#include "engine/data/JsonText.h"
#include "engine/data/Records.h"
#include "engine/language/Format.h"
#include "foundation/Logger.h"
#include "framework/arena/gameserver/ServerConnection.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"

namespace framework {

using foundation::AsyncResult;

namespace {

void Log(const std::string& what, const AsyncResult<>& failed) {
    foundation::Logger::Warning(
        "PVPArenaSynchronizer",
        what + " failed with code " + std::to_string(failed.ErrorCodeOrDefault()) + ": " + failed.ErrorMessage());
}

std::int64_t SecondsUntil(const remote::ArenaTime& time) {
    return std::max<std::int64_t>(0, time.value_or(0) - TimeModule::ActualTime());
}

void LogRegenTime(remote::PVPArenaState state) {
    const std::string tag = "PVPArenaStateConverter";
    state.Top = {};
    foundation::Logger::Log(tag, "data: " + engine::WriteJson(engine::WriteRecord(state)));
    if (state.EnergyState)
        foundation::Logger::Log(tag, engine::Format("Energy timing: {0}, full regen: {1}",
                                                    {SecondsUntil(state.EnergyState->EnergyRegenTime),
                                                     SecondsUntil(state.EnergyState->FullRegenTime)}));
}

}  // namespace

bool PVPArenaSynchronizer::SyncTimerElapsed() const {
    return currentSyncTime + config.SyncInterval < TimeModule::ActualTime();
}

foundation::Operation<remote::PVPArenaState> PVPArenaSynchronizer::SynchronizeState(bool isCut, bool force) {
    while (pending && !pending->IsDone()) {
        const bool isEnough = isCut || !pendingIsCut;
        const AsyncResult<State> answer = co_await *pending;
        if (isEnough || !answer.Success())
            co_return answer;
    }
    if (actual && !force && !SyncTimerElapsed() && (isCut || !actual->Incomplete()))
        co_return *actual;
    const auto* core = QNGC::Feature<CoreDefaultsFeature>();
    if (core->PlayerId().empty())
        co_return {-1, "No player id provided"};
    pendingIsCut = isCut;
    pending = Ask(isCut);
    co_return co_await *pending;
}

foundation::Operation<remote::PVPArenaState> PVPArenaSynchronizer::Ask(bool isCut) {
    const AsyncResult<State> answer = co_await ServerConnection::Get().GetPVPArenaInfo(isCut);
    if (!answer.Success()) {
        Log("Synchronization", answer);
        co_return answer;
    }
    SetState(answer.Result());
    Synchronized.Raise();
    co_return *actual;
}

// Short answers (isCut) leave out the best players, so the known ones are kept until the season changes.
void PVPArenaSynchronizer::SetState(const State& next) {
    LogRegenTime(next);
    if (!std::exchange(isExpected, false))
        previous = actual;
    std::optional<State> before = std::exchange(actual, next);
    if (actual->Incomplete() && before && before->Season == next.Season)
        actual->Top = std::move(before->Top);
    energy = next.EnergyState;
    toldPoints = next.PlayerPoints;
    currentSyncTime = TimeModule::ActualTime();
}

void PVPArenaSynchronizer::Expect(int points, int league) {
    if (!actual)
        return;
    if (!std::exchange(isExpected, true))
        previous = actual;
    actual->PlayerPoints = points;
    actual->PlayerLeague = std::max(actual->PlayerLeague, league);
}

void PVPArenaSynchronizer::StartAutoSync(std::function<Operation<State>()> synchronize) {
    if (QNGC::Feature<CoreDefaultsFeature>()->GameConnected() && !std::exchange(autoSyncStarted, true))
        tasks.Start(CheckSyncTimer(std::move(synchronize)));
}

engine::Task<> PVPArenaSynchronizer::CheckSyncTimer(std::function<Operation<State>()> synchronize) {
    const auto* core = QNGC::Feature<CoreDefaultsFeature>();
    co_await engine::Until([core] { return !core->PlayerId().empty(); });
    while (config.AutoSync) {
        if (SyncTimerElapsed())
            co_await synchronize();
        co_await engine::Seconds(static_cast<float>(config.SyncInterval));
    }
}

foundation::Operation<PVPArenaEnemySet> PVPArenaSynchronizer::StartBattle() {
    co_return co_await Meet(co_await ServerConnection::Get().PVPArenaBattleStart(), "StartBattle");
}

foundation::Operation<PVPArenaEnemySet> PVPArenaSynchronizer::RollEnemies() {
    co_return co_await Meet(co_await ServerConnection::Get().PVPArenaRollEnemies(), "RollEnemies");
}

foundation::Operation<PVPArenaEnemySet> PVPArenaSynchronizer::Meet(Enemies offered, std::string what) {
    if (!offered.Success()) {
        Log(what, offered);
        co_return {offered.ErrorCodeOrDefault(), offered.ErrorMessage()};
    }
    enemies = offered.Result();
    foundation::Logger::Log("PVPArenaEnemyCollectionConverter",
                            "enemy: " + engine::WriteJson(engine::WriteRecord(*enemies)));
    const auto players = co_await GetPlayers(enemies->PlayerIds());
    if (!players.Success())
        co_return {players.ErrorCodeOrDefault(), players.ErrorMessage()};
    co_return PVPArenaEnemySet{players.Result()};
}

AsyncResult<remote::PVPArenaState> PVPArenaSynchronizer::End(const AsyncResult<State>& answer) {
    if (!answer.Success()) {
        Log("EndBattle", answer);
        return answer;
    }
    SetState(answer.Result());
    return *actual;
}

foundation::Operation<remote::PVPArenaState> PVPArenaSynchronizer::EndBattle(std::string enemyId, bool win, int points,
                                                                             int enemyPoints) {
    co_return End(co_await ServerConnection::Get().PVPArenaBattleFinish(std::move(enemyId), win, points, enemyPoints));
}

foundation::Operation<remote::PVPArenaState> PVPArenaSynchronizer::EndBattleWithInfiniteEnergy(PVPArenaReport report) {
    co_return End(co_await ServerConnection::Get().PVPArenaInfiniteEnergyBattleFinish(std::move(report)));
}

foundation::Operation<> PVPArenaSynchronizer::TakeReward() {
    const auto answer = co_await ServerConnection::Get().PVPArenaTakeReward();
    if (!answer.Success())
        Log("TakeReward", answer);
    else if (!answer.Result().done)
        co_return {-1, "Not success"};
    co_return answer;
}

foundation::Operation<remote::PVPArenaEnergyState> PVPArenaSynchronizer::PurchaseEnergy(int energyPoints,
                                                                                        EnergyPurchaseSource source) {
    const auto answer = co_await ServerConnection::Get().PVPArenaBuyEnergy(energyPoints, source);
    if (!answer.Success()) {
        Log("BuyFullEnergy", answer);
        co_return {answer.ErrorCodeOrDefault(), answer.ErrorMessage()};
    }
    energy = answer.Result().energy;
    EnergyUpdated.Raise();
    co_return *energy;
}

foundation::Operation<std::vector<remote::ServerPlayer>> PVPArenaSynchronizer::GetPlayers(
    std::vector<std::string> playerIds) {
    return ServerConnection::Get().GetPlayersByIds(std::move(playerIds));
}

}  // namespace framework
