#include "framework/arena/PVPArenaFeature.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/core/Waits.h"
#include "engine/translations/TextTable.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/arena/IPVPArenaConfiguration.h"
#include "framework/arena/IPVPArenaGameAdapter.h"
#include "framework/arena/PVPArenaLeagueChangedAlert.h"
#include "framework/backend/network/Servers.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"

namespace framework {

using foundation::AsyncResult;

void PVPArenaSeasonState::Describe(engine::Archive& archive) {
    archive("season_id", SeasonId)("end_time", EndTime)("current_league", CurrentLeague);
    archive("current_points", CurrentPoints)("victories", VictoryCount);
    archive("current_shown_league", CurrentShownLeague)("current_shown_points", CurrentShownPoints);
    archive("unconfirmed_points", Unconfirmed);
}

PVPArenaFeature::PVPArenaFeature() : Feature(FeatureDependencyType::PVPArena, "PVP Arena Feature") {}

std::vector<FeatureDependencyType> PVPArenaFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {CoreDefaults, GameServer};
}

void PVPArenaFeature::InjectConfigurations(std::shared_ptr<const IPVPArenaConfiguration> rules,
                                           std::shared_ptr<const IPVPArenaViewConfiguration> looks) {
    configuration = std::move(rules);
    viewConfiguration = std::move(looks);
}

void PVPArenaFeature::RegisterAdapter(IPVPArenaGameAdapter& game) {
    if (!std::exchange(adapter, &game))
        tasks.Start(KeepInStep());
}

engine::Task<> PVPArenaFeature::KeepInStep() {
    constexpr float interval = 60;
    const auto* core = QNGC::Feature<CoreDefaultsFeature>();
    co_await engine::Until([core] { return !core->PlayerId().empty(); });
    while (true) {
        co_await SynchronizeState();
        co_await engine::RealSeconds(interval);
    }
}

void PVPArenaFeature::StateRead(bool found) {
    if (found && state.EndTime > 0)
        actual = {.Season = state.SeasonId,
                  .PlayerLeague = state.CurrentLeague,
                  .PlayerPoints = state.CurrentPoints,
                  .EndTime = state.EndTime};
}

bool PVPArenaFeature::Active() const { return actual && actual->EndTime > TimeModule::ActualTime(); }

const remote::PVPArenaState* PVPArenaFeature::Standing() {
    const auto* arena = QNGC::Feature<PVPArenaFeature>();
    return arena && arena->Active() ? arena->ActualState() : nullptr;
}

engine::Task<PVPArenaFeature::Result> PVPArenaFeature::SynchronizeState() {
    const Result answer = co_await Servers::Get().Ask(
        remote::GetPVPArenaInfo{.playerId = QNGC::Feature<CoreDefaultsFeature>()->PlayerId()});
    if (!answer.Success())
        co_return answer;
    Take(answer.Result());
    if (state.Unconfirmed)  // the server was away when the battle ended
        co_return co_await Confirm();
    co_return *actual;
}

engine::Task<PVPArenaFeature::Result> PVPArenaFeature::EndBattleWithInfiniteEnergy(bool win, int points) {
    if (!Active())
        co_return Result(-1, "Season ended");
    actual->PlayerPoints = state.CurrentPoints = points;  // also before the server has answered
    state.Unconfirmed = points;
    if (win && configuration->RewardForVictories)
        ++state.VictoryCount;
    co_return co_await Confirm();
}

engine::Task<PVPArenaFeature::Result> PVPArenaFeature::Confirm() {
    const int points = *state.Unconfirmed;
    const Result answer = co_await Servers::Get().Ask(
        remote::FinishPVPArenaBattle{.playerId = QNGC::Feature<CoreDefaultsFeature>()->PlayerId(), .points = points});
    if (answer.Success() && state.Unconfirmed == points) {  // else another battle has ended meanwhile
        state.Unconfirmed.reset();
        Take(answer.Result());
    }
    co_return answer;
}

void PVPArenaFeature::Take(const remote::PVPArenaState& next) {
    actual = next;
    if (next.Season != state.SeasonId || next.EndTime != state.EndTime)
        state = {.SeasonId = next.Season, .EndTime = next.EndTime};
    if (state.Unconfirmed)
        actual->PlayerPoints = *state.Unconfirmed;
    state.CurrentLeague = next.PlayerLeague;
    state.CurrentPoints = actual->PlayerPoints;
    ArenaSynchronized.Raise();
}

engine::Task<> PVPArenaFeature::ProcessAccumulatedEvents() {
    const Result answer = co_await SynchronizeState();
    const std::optional<PVPArenaLeagueChange> change = answer.Success() ? TakeLeagueChange() : std::nullopt;
    if (!change)
        co_return;
    auto alert = std::make_shared<PVPArenaLeagueChangedAlert>();
    alert->LeagueChange = *change;
    QNGC::Feature<AlertsFeature>()->AddAlert(std::move(alert));
}

std::optional<PVPArenaLeagueChange> PVPArenaFeature::TakeLeagueChange() {
    if (!Active() || state.CurrentShownLeague == state.CurrentLeague)
        return {};
    const std::optional<int> before = std::exchange(state.CurrentShownLeague, state.CurrentLeague);
    const int points = std::exchange(state.CurrentShownPoints, state.CurrentPoints);
    if (!before)  // of a new season
        return {};
    return PVPArenaLeagueChange{state.CurrentLeague, state.CurrentPoints, *before, points};
}

engine::Task<AsyncResult<std::vector<remote::ServerPlayer>>> PVPArenaFeature::GetPlayersForLeague(int league) const {
    using Players = AsyncResult<std::vector<remote::ServerPlayer>>;
    if (!actual || !actual->Top)
        co_return Players(-1, "");
    remote::GetPlayersByIds ask;
    for (const remote::PVPArenaTopLeague& top : *actual->Top)
        if (top.League == league)
            for (const remote::PVPArenaTopPlayer& player : top.Players)
                ask.ids.push_back(player.PlayerId);
    if (ask.ids.empty())
        co_return Players(std::vector<remote::ServerPlayer>());
    const auto answer = co_await Servers::Get().Ask(std::move(ask));
    if (!answer.Success())
        co_return Players(answer.ErrorCodeOrDefault(), answer.ErrorMessage());
    co_return Players(answer.Result().players);
}

std::string PVPArenaFeature::GetLeagueName(int league) const {
    const std::string own = adapter ? adapter->GetLeagueName(league) : std::string();
    return own.empty() ? engine::TextTable::Get().Find("PVP_ARENA_LEAGUE_NAME_" + std::to_string(league)) : own;
}

}  // namespace framework
