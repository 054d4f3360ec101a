#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Referable.h"
#include "foundation/Block.h"
#include "foundation/Operation.h"
#include "framework/arena/IPVPArenaBadges.h"
#include "framework/arena/PVPArenaSeasonState.h"
#include "framework/arena/PVPArenaSynchronizer.h"
#include "framework/core/features/Feature.h"
#include "framework/save/interfaces/SaveOptions.h"
#include "framework/save/interfaces/ICoreSaveable.h"

namespace framework {
class IPVPArenaConfiguration;
class IPVPArenaEnergyRestorer;
class IPVPArenaGameAdapter;
class IPVPArenaViewConfiguration;

enum class PVPArenaBattleResult { Win, Lose, Quit };

class PVPArenaLeagueChange {
public:
    bool RisenUp() const { return CurrentLeague > PreviousLeague; }
    bool DroppedDown() const { return CurrentLeague < PreviousLeague; }

    int CurrentLeague = 0, CurrentPoints = 0, PreviousLeague = 0, PreviousPoints = 0;
};

// What a player is told of all that has happened.
struct PVPArenaEventProcessingOptions {
    bool ShowSeasonEnd = true, ShowOfflineBattles = true, ShowLeagueChange = false;
    bool Force = false;  // the server is asked, however fresh its last answer is
};

// Where players climb from league to league. The game's server keeps the points; the game brings rules, looks and
// battles.
class PVPArenaFeature : public InstantFeature, public ICoreSaveable, public foundation::OperationOwner {
    PVPArenaSynchronizer synchronizer;

public:
    template <class T = void>
    using Operation = foundation::Operation<T>;
    using EnergyPurchaseSource = remote::PVPArenaEnergyPurchaseSource;

    explicit PVPArenaFeature(const PVPArenaFeatureConfig& config);
    std::vector<FeatureDependencyType> DependencyMask() const override;

    void InjectConfigurations(std::shared_ptr<const IPVPArenaConfiguration> configuration,
                              std::shared_ptr<const IPVPArenaViewConfiguration> viewConfiguration);
    void RegisterAdapter(IPVPArenaGameAdapter& game);  // from now on it stays in step with the server
    void UnregisterAdapter(const IPVPArenaGameAdapter& game);
    engine::Ref<IPVPArenaBadges> Badges;  // none: this game gives none

    // How the player stands. Without a server it is what was known last; none: never heard.
    const remote::PVPArenaState* PreviousState() const { return synchronizer.PreviousState(); }
    const remote::PVPArenaState* ActualState() const { return synchronizer.ActualState(); }
    const remote::PVPArenaEnergyState* EnergyState() const { return synchronizer.EnergyState(); }
    const remote::PVPArenaEnemyCollection* EnemyCollection() const { return synchronizer.EnemyCollection(); }
    bool Active() const;                             // a season runs
    bool SeasonEnded() const;                        // and the next one has not been heard of
    static const remote::PVPArenaState* Standing();  // where the player is in it; none while no season runs
    static int ReachedLeague();                      // the highest ever, also between two seasons; 0: none yet
    const PVPArenaSeasonState& SeasonState() const { return state; }
    const IPVPArenaConfiguration& Configuration() const { return *configuration; }
    const IPVPArenaViewConfiguration& ViewConfiguration() const { return *viewConfiguration; }
    std::string GetLeagueName(int league) const;
    std::string GetLeagueParameterName(int league) const;  // within a sentence

    engine::Event<>& ArenaSynchronized = synchronizer.Synchronized;
    engine::Event<>& EnergyUpdated = synchronizer.EnergyUpdated;
    engine::Event<const PVPArenaLeagueChange&> LeagueChanged;
    engine::Event<int> LeagueRewardAvailable;
    engine::Event<> ArenaScreenClosed;
    engine::Event<const std::string&> BattleAnnulled;    // by its name: the server was away, and it counts for nobody
    engine::Event<const std::string&> VictoryUncounted;  // by its name: he has won too often today
    void OnArenaScreenClosed() const { ArenaScreenClosed.Raise(); }

    // Battles. Those that end while the server is away are saved, and counted once it is back.
    Operation<remote::PVPArenaState> SynchronizeState(bool isCut = false, bool force = false);
    Operation<PVPArenaEnemySet> StartBattle() { return synchronizer.StartBattle(); }
    Operation<PVPArenaEnemySet> RollEnemies() { return synchronizer.RollEnemies(); }
    Operation<remote::PVPArenaState> EndBattle(std::string enemyId, PVPArenaBattleResult battleResult, int points,
                                               int enemyPoints);
    // points: the player's from now on. report: of a battle named when it began; else it has begun with what he has.
    Operation<remote::PVPArenaState> EndBattleWithInfiniteEnergy(bool win, int points, PVPArenaReport report = {});
    Operation<int> CountedPoints(PVPArenaReport report);  // what the server has noted, or notes now
    Operation<std::vector<remote::ServerPlayer>> GetPlayers(std::vector<std::string> playerIds) {
        return synchronizer.GetPlayers(std::move(playerIds));
    }
    Operation<> GetPlayersForLeague(int league);  // into the PlayerProfileCache

    // What the game shows.
    void RequestBattle();
    void RequestLeagueRewardScreen(int league);
    void RequestBattleHistoryScreen();
    Operation<> ProcessAccumulatedEvents(bool isCut = false, PVPArenaEventProcessingOptions options = {});
    void OnSeasonEndShown(int season);  // he has seen it: not again
    void OnLeagueShown(const PVPArenaLeagueChange& change);

    // Rewards.
    std::optional<int> LeagueToGetBadge(std::optional<int> season = {}) const;  // none: of the one that runs
    std::optional<int> VictoriesToGetReward() const;  // a complete chest keeps the number under which it was earned
    bool CanTakeReward() const;                       // the chest for victories
    bool WinChestTimerActive() const;
    std::int64_t CurrentWinChestTimer() const;  // by the clock of all times; -1: none runs in this league
    Operation<> RequestRewardCollection();
    Operation<> TakeReward() { return synchronizer.TakeReward(); }  // the one that the server keeps
    bool CanTakeLeagueReward() const { return !state.PendingLeagueRewards().empty(); }
    void TakeLeagueReward(int league);
    void TryAddSeasonBadge(int season, int league);
    void TryAddTopLeagueBadge(int league);

    // Energy.
    bool InfiniteEnergy() const;
    bool HasEnergy() const;
    int AdEnergyRestoreCount() const;
    int HardCurrencyEnergyRestoreCount() const;
    int RealPurchaseEnergyRestoreCount() const;
    void RequestEnergyRestoration(foundation::Block<> onSuccess, foundation::FailBlock onFail);  // asks him how
    Operation<> ShowEnergyRestoreAds();
    Operation<> PurchaseEnergyRestoreWithCurrency();
    Operation<> PurchaseEnergyRestoreWithShopItem();
    Operation<> SyncEnergyRestorePurchase(EnergyPurchaseSource source);
    Operation<remote::PVPArenaEnergyState> PurchaseEnergy(int energyPoints, EnergyPurchaseSource source) {
        return synchronizer.PurchaseEnergy(energyPoints, source);
    }

    std::string SaveKey() const override { return "pvp_arena"; }
    void DescribeState(engine::Archive& archive) override;
    void StateRead(bool found) override;

private:
    void SynchronizeLocalState();
    void BeginSeason(const remote::PVPArenaState& next);
    void Expect(int points);
    int LeagueOf(int points) const;
    int ExpectedLeague() const;  // by victories of which the server has not heard yet; 0: none
    void CountForPast(int season, int league);
    Operation<remote::PVPArenaState> TellOfBattle();  // one that the server has not heard of
    Operation<> Keep(SaveOptions options = {});       // the player's save has all of this frame
    void CountVictory(bool win);
    void NoteNumbers();  // of a season that runs and a chest that is complete: nobody changes them any more
    bool Counts(const PVPArenaReport& report) const;
    void TellSeasonEnds();
    void TellLeagueChange();
    Operation<> TryToShowOfflineBattles();
    Operation<> BuyEnergyFor(EnergyPurchaseSource source,
                             void (IPVPArenaEnergyRestorer::*pay)(foundation::Block<>, foundation::FailBlock));
    int CountOf(EnergyPurchaseSource source) const;

    std::shared_ptr<const IPVPArenaConfiguration> configuration;
    std::shared_ptr<const IPVPArenaViewConfiguration> viewConfiguration;
    IPVPArenaGameAdapter* adapter = nullptr;
    PVPArenaSeasonState state;
    std::map<std::string, PVPArenaSeasonState> elsewhere;  // by the mark of other services: he is in their seasons, too
    std::vector<int> toldSeasons;                          // in this run: their alerts wait in the queue
    std::optional<int> toldLeague;                         // the same
    bool isCollecting = false, isBuyingEnergy = false;
};

}  // namespace framework
