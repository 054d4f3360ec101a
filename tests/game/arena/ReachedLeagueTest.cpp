#include <functional>
#include <gtest/gtest.h>
#include <map>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Scenes.h"
#include "engine/picture/Sprite.h"
#include "framework/arena/IPVPArenaViewConfiguration.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/quests/battlepass/BattlePassInstance.h"
#include "game/arena/ArenaConfig.h"
#include "game/arena/ArenaManager.h"
#include "game/arena/SeasonPass.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/battle/Verdict.h"
#include "game/goods/CrystalController.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/UnitsCards.h"
#include "game/goods/chests/MenuChests.h"
#include "game/players/LocalPlayerRts.h"
#include "game/players/PlayerController.h"
#include "game/progress/Campaign.h"
#include "game/progress/Saves.h"
#include "game/units/MapObject.h"
#include "services/GameServer.h"
#include "services/LocalServices.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using engine::Seconds;
using framework::PVPArenaFeature;

constexpr int hour = 3600, season = 28 * 24 * hour;

class ReachedLeagueTest : public framework::StartedGame {
protected:
    void SetUp() override {
        StartedGame::SetUp();
        Saves::Get().PutInt("tutorial_arena_number", 99);
        framework::Register(stage);
        stage.Advance(Seconds(1));
    }
    static PVPArenaFeature& Arena() { return *framework::QNGC::Feature<PVPArenaFeature>(); }
    static services::GameServer& Server() { return dynamic_cast<services::GameServer&>(services::Local("game")); }
    static services::Player Known() {
        return *Server().players.Find(framework::PlayerProfileCache::Get().LocalPlayer().Id());
    }
    // A player with so many cups reaches the fourth league with his next victory.
    static int NearlyInTheFourth() { return Server().leagues[3] - 20; }
    static int Left() { return static_cast<int>(season - services::LocalServices::Get().Now() % season); }

    void Raise(int score, int league) {
        services::Player player = Known();
        player.score = score;
        player.league = league;
        Server().players.Put(player);
        Arena().SynchronizeState(true, true);
        stage.Advance(Seconds(1));
    }
    static void Silence(bool isSilent) {
        for (const char* path : {"pvp-arena/info", "pvp-arena/finish"})
            if (isSilent)
                services::Local("game").script.Next(path, {{"$status", 503}}, 100'000);
            else
                while (services::Local("game").script.Take(path)) {
                }
    }
    void Open(int seconds) {
        stage.Restart(Seconds(static_cast<float>(seconds)));
        WaitForMenu(stage);
        stage.Advance(Seconds(2));
    }
    void CloseNews() {
        for (bool hasNews = true; std::exchange(hasNews, false);)
            for (const char* button : {"NewBadge/Content/Buttons/Back", "SeasonOver/Panel/Buttons/Yes",
                                       "SeasonBadge/Ok", "LeagueUp/Panel/Buttons/Yes", "Error/Panel/Buttons/Yes",
                                       "UntakenRewards/Continue", "ChestOpening/Continue"})
                if (!TextOf(std::string(button) + "/Title").empty()) {
                    Tap(button);
                    stage.Advance(Seconds(2));
                    hasNews = true;
                }
    }
    void Fight() {
        CloseNews();
        Tap("Menu/Fight");
        stage.Advance(Seconds(2));
        Tap("Arena/League/Attack");
        ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
        stage.Advance(Seconds(3));
    }
    void Win() {
        BattleManager::Get().GameOver(GameOverState::Win, GameOverStatus::CastleDestroyed);
        stage.Advance(Seconds(3));
        Tap("RewardBlock/Continue");
        if (!TextOf("AdReward/Panel/Cancel/Title").empty())
            Tap("AdReward/Panel/Cancel");
        Tap("Leagues/Top/Back");
        WaitForMenu(stage);
        stage.Advance(Seconds(2));
    }
};

TEST_F(ReachedLeagueTest, AReachedLeagueIsKeptWhateverTheServerSays) {
    Raise(300, 8);
    const struct {
        const char* what;
        std::function<void()> happens;
    } cases[] = {
        {"the season ends, and nobody answers",
         [&] {
             Silence(true);
             Open(Left() + 60);
         }},
        {"a month later he hears of the next one",
         [&] {
             Silence(false);
             Open(season);
         }},
        {"the server has forgotten him",
         [&] {
             services::LocalServices::Get().store.Run("delete from players");
             Open(hour);
         }},
    };
    for (const auto& one : cases) {
        one.happens();
        EXPECT_EQ(ArenaManager::GetCurrentArena().League, 8) << one.what;
        EXPECT_TRUE(Campaign::IsOpen()) << one.what;
    }
}

TEST_F(ReachedLeagueTest, TheShieldMatchesTheCupsAtTheseServices) {
    const auto shield = [] { return engine::Scenes::Get().FindObject("Profile/League")->Get<engine::Image>()->sprite; };
    const auto shieldOf = [](int league) {
        return engine::Assets::Get().LoadNow<engine::Sprite>(
            Arena().ViewConfiguration().GetLeagueViewConfiguration(league)->IconSprite);
    };
    Raise(150, 3);
    EXPECT_EQ(shield(), shieldOf(3));
    services::LocalServices::Get().store.Run("delete from players");
    Open(hour);
    EXPECT_EQ(TextOf("Profile/Cups/Amount"), "100");
    EXPECT_EQ(shield(), shieldOf(1));
}

TEST_F(ReachedLeagueTest, APlayerLosesNothingInAYearOfSeasons) {
    constexpr int day = 24 * hour, away[] = {day, 7 * day, 30 * day}, firstCastle = 1;
    Raise(NearlyInTheFourth(), 3);
    Campaign::SetComplete(firstCastle);
    MenuChests::Add(1);
    const auto belongings = [] {
        std::map<std::string, std::int64_t> all{{"league", ArenaManager::GetCurrentArena().League},
                                                {"castle", Campaign::IsComplete(firstCastle)},
                                                {"chest", MenuChests::At(0) != nullptr},
                                                {"victories", Arena().SeasonState().VictoryCount},
                                                {"gold", MetaMoneyController::Get().DirectValue().ToLong()},
                                                {"crystals", CrystalController::Get().DirectValue().ToLong()}};
        for (const int unit : {101, 103, 104, 201})
            all["cards " + std::to_string(unit)] = UnitsCards::GetUnitCard(unit);
        for (const auto& [id, badge] : LocalPlayerRts::Get().UnlockedBadges())
            all[id] = badge.Level;
        return all;
    };
    for (int number = 0; number < 13; ++number) {
        SCOPED_TRACE("season " + std::to_string(number + 1));
        const int played = Left() - hour;
        for (double* clock : {&stage.utc, &stage.sinceBoot, &stage.serviceTime})
            *clock += played;
        stage.Advance(Seconds(1));
        CloseNews();
        MetaMoneyController::Get().Add(100);
        CrystalController::Get().Add(10);
        ASSERT_TRUE(stage.Until([] { return SeasonPass::Running(); }));
        framework::BattlePassInstance& pass = *SeasonPass::Running();
        const int id = pass.Id();
        pass.SetPurchased();
        pass.AddPoints(400);
        Silence(number % 2 == 1);
        const int cups = Arena().ActualState()->PlayerPoints, season = Arena().ActualState()->Season;
        Arena().EndBattleWithInfiniteEnergy(true, cups + 25);
        Saves::Get().Save();
        stage.Advance(Seconds(1));
        std::map<std::string, std::int64_t> before = belongings();
        before["arena_season_" + std::to_string(season)] = 1;

        Silence(false);
        Open(away[number % 3]);
        CloseNews();
        Arena().SynchronizeState(true, true);
        stage.Advance(Seconds(1));
        CloseNews();
        std::map<std::string, std::int64_t> after = belongings();
        for (const auto& [what, amount] : before)
            EXPECT_GE(after[what], amount) << what;
        EXPECT_TRUE(SeasonPass::Running()->Id() != id || SeasonPass::Running()->Purchased());
        EXPECT_GT(Arena().ActualState()->Season, season);
        EXPECT_EQ(Arena().ActualState()->PlayerPoints, 100) << "cups begin anew";
    }
}

// The season's badge is for players who have reached at least the fourth league.
class LastEveningTest : public ReachedLeagueTest {
protected:
    void Begin(int cups, int left) {
        Open(Left() - left - 120);
        CloseNews();
        Raise(cups, 3);
        Open(120);
        number = Arena().ActualState()->Season;
    }
    void ExpectThatItCounted() {
        Open(Left() < 2 * hour ? Left() + 8 * hour : 8 * hour);
        for (int times = 0; times < 2; ++times) {
            CloseNews();
            stage.Advance(Seconds(70));
        }
        EXPECT_GT(Arena().SeasonState().VictoryCount, 0);
        EXPECT_EQ(Known().league, 4);
        EXPECT_EQ(ArenaManager::GetCurrentArena().League, 4);
        EXPECT_EQ(Known().score, 100) << "the next season begins anew";
        EXPECT_EQ(Arena().ActualState()->Season, number + 1);
        EXPECT_EQ(LocalPlayerRts::Get().UnlockedBadges().count("arena_season_" + std::to_string(number)), 1);
    }

    int number = 0;
};

TEST_F(LastEveningTest, AVictoryCountsIfTheSeasonEndsDuringTheBattle) {
    services::LocalServices::Get().store.Run(
        "update seasons set number = number + 13");  // as if the services had been running for a year
    Begin(NearlyInTheFourth(), 30);
    Fight();
    stage.Advance(Seconds(45));
    for (int asks = 0; asks < 2; ++asks) {
        Arena().SynchronizeState(true, true);
        stage.Advance(Seconds(1));
    }
    EXPECT_EQ(Arena().ActualState()->Season, number + 1);
    Win();
    ExpectThatItCounted();
}

TEST_F(LastEveningTest, AVictoryCountsIfTheGameIsKilledAsTheCastleFalls) {
    Begin(NearlyInTheFourth(), 60);
    Fight();
    const Member* enemy = BattleManager::GetEnemyPlayers(*BattleManager::ThisPlayer(), false).front();
    enemy->PlayerController->FirstCastle()->DecrementHp(1e6f, false);
    ASSERT_TRUE(stage.Until([] { return Verdict::Get().IsDecided() && Verdict::Get().State() == GameOverState::Win; }));
    stage.Advance(Seconds(0.3f));  // the game has saved the result
    ExpectThatItCounted();
}

TEST_F(LastEveningTest, TwoVictoriesWithoutNetworkCountAfterTheSeason) {
    Begin(NearlyInTheFourth() - 20, hour);
    Silence(true);
    for (int battles = 0; battles < 2; ++battles) {
        Fight();
        Win();
    }
    EXPECT_EQ(ArenaManager::GetCurrentArena().League, 4) << "at once";
    Silence(false);
    ExpectThatItCounted();
}

}  // namespace
}  // namespace game
