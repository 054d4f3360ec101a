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
#include "framework/save/interfaces/ICoreSaveable.h"
#include "framework/save/interfaces/SaveOptions.h"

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

struct PVPArenaEventProcessingOptions {
    bool ShowSeasonEnd = true, ShowOfflineBattles = true, ShowLeagueChange = false;
    bool Force = false;  // true: asks the server even if its last answer is still fresh
};

// The arena, in which players rise from league to league. The server counts the points; the game provides the rules,
// the pictures and the battles.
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
    void RegisterAdapter(IPVPArenaGameAdapter& game);  // starts the regular synchronization with the server
    void UnregisterAdapter(const IPVPArenaGameAdapter& game);
    engine::Ref<IPVPArenaBadges> Badges;  // null if this game has no badges for the arena

    // ActualState also counts battles that the server doesn't know yet, and stays after the season's end. Null until it
    // is known.
    const remote::PVPArenaState* PreviousState() const { return synchronizer.PreviousState(); }
    const remote::PVPArenaState* ActualState() const { return synchronizer.ActualState(); }
    const remote::PVPArenaEnergyState* EnergyState() const { return synchronizer.EnergyState(); }
    const remote::PVPArenaEnemyCollection* EnemyCollection() const { return synchronizer.EnemyCollection(); }
    bool Active() const;
    bool SeasonEnded() const;  // true if the last known season is over, and the next one isn't known yet
    // ActualState while a season is running, otherwise null
    static const remote::PVPArenaState* Standing();
    // the highest league that the player has reached in any season; 0 if there is none
    static int ReachedLeague();
    const PVPArenaSeasonState& SeasonState() const { return state; }
    const IPVPArenaConfiguration& Configuration() const { return *configuration; }
    const IPVPArenaViewConfiguration& ViewConfiguration() const { return *viewConfiguration; }
    std::string GetLeagueName(int league) const;
    std::string GetLeagueParameterName(int league) const;

    engine::Event<>& ArenaSynchronized = synchronizer.Synchronized;
    engine::Event<>& EnergyUpdated = synchronizer.EnergyUpdated;
    engine::Event<const PVPArenaLeagueChange&> LeagueChanged;
    engine::Event<int> LeagueRewardAvailable;
    engine::Event<> ArenaScreenClosed;
    // Raised with the id of a battle that doesn't count, because the services were stopped during it.
    engine::Event<const std::string&> BattleAnnulled;
    // Raised with the id of a victory in the running season for which the server has given no points.
    engine::Event<const std::string&> VictoryUncounted;
    void OnArenaScreenClosed() const { ArenaScreenClosed.Raise(); }

    Operation<remote::PVPArenaState> SynchronizeState(bool isCut = false, bool force = false);
    Operation<PVPArenaEnemySet> StartBattle() { return synchronizer.StartBattle(); }
    Operation<PVPArenaEnemySet> RollEnemies() { return synchronizer.RollEnemies(); }
    // The battle is saved first, and reported again later if the server can't be reached.
    Operation<remote::PVPArenaState> EndBattle(std::string enemyId, PVPArenaBattleResult battleResult, int points,
                                               int enemyPoints);
    // points: the player's points after the battle.
    Operation<remote::PVPArenaState> EndBattleWithInfiniteEnergy(bool win, int points, PVPArenaReport report = {});
    // Reports the battle, and returns the points that the server has counted for it.
    Operation<int> CountedPoints(PVPArenaReport report);
    Operation<std::vector<remote::ServerPlayer>> GetPlayers(std::vector<std::string> playerIds) {
        return synchronizer.GetPlayers(std::move(playerIds));
    }
    Operation<> GetPlayersForLeague(int league);  // loads the best players of this league into the PlayerProfileCache

    void RequestBattle();
    void RequestLeagueRewardScreen(int league);
    void RequestBattleHistoryScreen();
    Operation<> ProcessAccumulatedEvents(bool isCut = false, PVPArenaEventProcessingOptions options = {});
    void OnSeasonEndShown(int season);
    void OnLeagueShown(const PVPArenaLeagueChange& change);

    std::optional<int> LeagueToGetBadge(std::optional<int> season = {}) const;  // without a season: for the running one
    // How many victories the next chest costs. A chest that the player has already earned keeps its price.
    std::optional<int> VictoriesToGetReward() const;
    bool CanTakeReward() const;
    bool WinChestTimerActive() const;
    // From this time on (TimeModule::TotalTime), victories in the player's present league count for a chest.
    std::int64_t CurrentWinChestTimer() const;
    Operation<> RequestRewardCollection();
    Operation<> TakeReward() { return synchronizer.TakeReward(); }
    bool CanTakeLeagueReward() const { return !state.PendingLeagueRewards().empty(); }
    void TakeLeagueReward(int league);
    void TryAddSeasonBadge(int season, int league);
    void TryAddTopLeagueBadge(int league);

    bool InfiniteEnergy() const;
    bool HasEnergy() const;
    int AdEnergyRestoreCount() const;
    int HardCurrencyEnergyRestoreCount() const;
    int RealPurchaseEnergyRestoreCount() const;
    void RequestEnergyRestoration(foundation::Block<> onSuccess, foundation::FailBlock onFail);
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
    // the league that the player has reached by battles that the server doesn't know yet; 0 if there are none
    int ExpectedLeague() const;
    void CountForPast(int season, int league);
    Operation<remote::PVPArenaState> TellOfBattle();  // reports battles that the server doesn't know yet
    Operation<> SaveThisFrame(SaveOptions options = {});
    void CountVictory(bool win);
    // stores which league the season's badge needs, and the price of an earned chest, so that new rules don't change
    // them
    void NoteNumbers();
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
    // the player's seasons at other services; the keys identify those services
    std::map<std::string, PVPArenaSeasonState> elsewhere;
    // seasons whose end was announced in this run
    std::vector<int> toldSeasons;
    // the new league that was announced; empty once the player has seen it
    std::optional<int> toldLeague;
    bool isCollecting = false, isBuyingEnergy = false;
};

}  // namespace framework
