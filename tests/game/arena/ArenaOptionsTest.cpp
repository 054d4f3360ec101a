#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include "framework/arena/IPVPArenaGameAdapter.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "game/arena/ArenaConfig.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/goods/CrystalController.h"
#include "services/GameServer.h"
#include "services/LocalServices.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using engine::Seconds;
using framework::PVPArenaFeature;

// The arena with settings that the shipped game doesn't use: energy, rewards for leagues, and a list of the attacks on
// a player who was away.
class ArenaOptionsTest : public framework::StartedGame,
                         public framework::IPVPArenaGameAdapter,
                         public framework::IPVPArenaEnergyRestorer {
protected:
    void SetUp() override {
        StartedGame::SetUp();
        Server().maxEnergy = 5;
        framework::Register(stage);
        auto rules = std::make_shared<ArenaConfig>(*P::Get().arenaConfig);
        rules->InfiniteEnergy = false;
        rules->RewardForLeagueProgression = true;
        rules->HardCurrencyEnergyRestoreCount = 2;
        rules->UseAdMaxEnergyRestore = true;
        Arena().InjectConfigurations(std::move(rules), MainGameData::Get().arenaViewConfiguration);
        Arena().RegisterAdapter(*this);
        Arena().SynchronizeState(false, true);
        ASSERT_TRUE(stage.Until([] { return Arena().Active() && Arena().EnergyState(); }));
        stage.Advance(Seconds(2));
    }
    void TearDown() override { Arena().UnregisterAdapter(*this); }

    static PVPArenaFeature& Arena() { return *framework::QNGC::Feature<PVPArenaFeature>(); }
    static services::GameServer& Server() { return dynamic_cast<services::GameServer&>(services::Local("game")); }
    static std::string Me() { return framework::PlayerProfileCache::Get().LocalPlayer().Id(); }
    static int Energy() { return Arena().EnergyState()->CurrentEnergy; }

    void FightUntilTired() {
        while (Arena().HasEnergy()) {
            Arena().StartBattle();
            stage.Advance(Seconds(1));
            Arena().SynchronizeState(true, true);
            stage.Advance(Seconds(1));
        }
        Arena().RequestEnergyRestoration([this] { ++restored; }, [this](auto, const auto&) { ++refused; });
        stage.Advance(Seconds(1));
    }

    framework::IPVPArenaEnergyRestorer* EnergyRestorer() override { return this; }
    void StartBattle() override {}
    void CollectReward(foundation::Block<> onSuccess, foundation::FailBlock) override { onSuccess(); }
    void CollectLeagueReward(int league) override { rewards.push_back(league); }
    void OpenBattleHistoryScreen() override {}
    bool OpenOfflineBattlesScreen(const std::vector<framework::PVPArenaOfflineBattleItem>& battles) override {
        for (const auto& item : battles)
            attackers.push_back(item.Player.Nick);
        return true;
    }
    bool CanRestoreWithAds() const override { return true; }
    bool AdsAvailable() const override { return true; }
    void ShowAds(foundation::Block<> onSuccess, foundation::FailBlock) override {
        ++films;
        onSuccess();
    }
    bool CanRestoreWithHardCurrency() const override { return true; }
    double GetHardCurrencyPrice(int) const override { return 10; }

    int restored = 0, refused = 0, films = 0;
    std::vector<int> rewards;
    std::vector<std::string> attackers;
};

TEST_F(ArenaOptionsTest, EnergyIsPaidOnceAndOnlyIfTheServerGivesIt) {
    CrystalController::Get().Add(50);
    FightUntilTired();
    services::Local("game").script.Next("pvp-arena/buy-energy", {{"error_code", 5}}, 1);
    Tap("Energy/Panel/Items/Crystals/Buy");
    stage.Advance(Seconds(2));
    EXPECT_EQ(CrystalController::Get().DirectValue().ToLong(), 50) << "the server has refused";
    EXPECT_EQ(restored, 0);
    Tap("Energy/Panel/Items/Crystals/Buy");
    stage.Advance(Seconds(2));
    EXPECT_EQ(CrystalController::Get().DirectValue().ToLong(), 40);
    EXPECT_EQ(Energy(), 2);
    EXPECT_EQ(std::pair(restored, refused), std::pair(1, 0));
    EXPECT_EQ(TextOf("Energy/Panel/Ribbon/Title"), "") << "it has closed";
}

TEST_F(ArenaOptionsTest, TheEnergyForAnAdArrivesLaterIfTheServerWasSilent) {
    FightUntilTired();
    services::Local("game").script.Next("pvp-arena/buy-energy", "silent", 1);
    Tap("Energy/Panel/Items/Ads/Buy");
    stage.Advance(Seconds(15));
    EXPECT_EQ(films, 1);
    EXPECT_EQ(Energy(), 0);
    for (int i = 0; i < 2; ++i) {
        Arena().SynchronizeState(true, true);
        stage.Advance(Seconds(2));
        EXPECT_EQ(Energy(), 5) << "once";
    }
}

TEST_F(ArenaOptionsTest, EachLeagueGivesItsRewardOnce) {
    Server().pointsOfABattle = 51;
    Server().maxEnergy = 0;
    std::vector<int> change;
    const auto ear = Arena().LeagueChanged.Subscribe([&](const framework::PVPArenaLeagueChange& told) {
        change = {told.PreviousLeague, told.PreviousPoints, told.CurrentLeague, told.CurrentPoints};
    });
    Arena().EndBattleWithInfiniteEnergy(true, 151);
    stage.Advance(Seconds(1));
    EXPECT_THAT(change, testing::ElementsAre(1, 100, 3, 151));
    EXPECT_THAT(Arena().SeasonState().PendingLeagueRewards(), testing::ElementsAre(2, 3));
    for (const int league : {2, 2, 4})
        Arena().TakeLeagueReward(league);
    Arena().SynchronizeState(true, true);
    stage.Advance(Seconds(1));
    EXPECT_THAT(rewards, testing::ElementsAre(2));
    EXPECT_THAT(Arena().SeasonState().PendingLeagueRewards(), testing::ElementsAre(3));
}

TEST_F(ArenaOptionsTest, AttacksOnAnAbsentPlayerAreReportedOnce) {
    const std::string thief = Server().Create({}).id;
    Server().Update({.id = thief, .nick = "Grim"});
    for (int i = 0; i < 2; ++i) {
        services::Player attacker = *Server().players.Find(thief), sleeper = *Server().players.Find(Me());
        Server().Fight(attacker, sleeper, true);
        Server().players.Put(attacker);
        Server().players.Put(sleeper);
    }
    for (int i = 0; i < 2; ++i) {
        Arena().ProcessAccumulatedEvents(true, {.Force = true});
        stage.Advance(Seconds(2));
        EXPECT_THAT(attackers, testing::ElementsAre("Grim"));
    }
}

}  // namespace
}  // namespace game
