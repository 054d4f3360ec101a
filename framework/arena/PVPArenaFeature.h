#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "foundation/Block.h"
#include "framework/core/features/Feature.h"
#include "framework/save/ICoreSaveable.h"
#include "remote/GameServer.h"

namespace framework {
class IPVPArenaConfiguration;
class IPVPArenaGameAdapter;
class IPVPArenaViewConfiguration;

// What the player remembers of a season.
class PVPArenaSeasonState {
public:
    void Describe(engine::Archive& archive);

    int SeasonId = 0;
    std::int64_t EndTime = 0;
    int CurrentLeague = 0, CurrentPoints = 0;
    int VictoryCount = 0;                   // towards the next chest
    std::optional<int> CurrentShownLeague;  // the last one that he was told of
    int CurrentShownPoints = 0;
    std::optional<int> Unconfirmed;  // points of the last battle, until the server has heard of it
};

class PVPArenaLeagueChange {
public:
    bool RisenUp() const { return CurrentLeague > PreviousLeague; }

    int CurrentLeague = 0, CurrentPoints = 0, PreviousLeague = 0, PreviousPoints = 0;
};

// Where players climb from league to league. The game's server keeps the points; the game brings rules, looks and
// battles.
class PVPArenaFeature : public Feature, public ICoreSaveable {
public:
    PVPArenaFeature();
    std::vector<FeatureDependencyType> DependencyMask() const override;

    void InjectConfigurations(std::shared_ptr<const IPVPArenaConfiguration> configuration,
                              std::shared_ptr<const IPVPArenaViewConfiguration> viewConfiguration);
    void RegisterAdapter(IPVPArenaGameAdapter& game);  // from now on it stays in step with the server

    const remote::PVPArenaState* ActualState() const { return actual ? &*actual : nullptr; }  // none: not heard yet
    bool Active() const;                                                                      // a season runs
    static const remote::PVPArenaState* Standing();  // where the player is in it; none while no season runs
    const PVPArenaSeasonState& SeasonState() const { return state; }
    const IPVPArenaConfiguration& Configuration() const { return *configuration; }
    const IPVPArenaViewConfiguration& ViewConfiguration() const { return *viewConfiguration; }
    std::string GetLeagueName(int league) const;

    using Result = foundation::AsyncResult<remote::PVPArenaState>;
    engine::Task<Result> SynchronizeState();
    engine::Task<Result> EndBattleWithInfiniteEnergy(bool win, int points);  // he has so many from now on
    engine::Task<foundation::AsyncResult<std::vector<remote::ServerPlayer>>> GetPlayersForLeague(int league) const;
    engine::Event<> ArenaSynchronized;

    engine::Task<> ProcessAccumulatedEvents();  // tells the player once what has happened to him: another league

    std::string SaveKey() const override { return "pvp_arena"; }
    void DescribeState(engine::Archive& archive) override { state.Describe(archive); }
    void StateRead(bool found) override;  // battles count also while the server is away

private:
    engine::Task<> KeepInStep();
    engine::Task<Result> Confirm();
    void Take(const remote::PVPArenaState& next);
    std::optional<PVPArenaLeagueChange> TakeLeagueChange();  // once: since he was told last

    std::shared_ptr<const IPVPArenaConfiguration> configuration;
    std::shared_ptr<const IPVPArenaViewConfiguration> viewConfiguration;
    IPVPArenaGameAdapter* adapter = nullptr;
    std::optional<remote::PVPArenaState> actual;
    PVPArenaSeasonState state;
    engine::TaskList tasks;
};

}  // namespace framework
