#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include "framework/arena/IPVPArenaConfiguration.h"
#include "framework/arena/PVPArenaFeature.h"
#include "game/arena/ArenaConfig.h"
#include "game/arena/ArenaManager.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/players/LocalPlayerRts.h"
#include "game/progress/Saves.h"
#include "services/GameServer.h"
#include "services/InventedPlayers.h"
#include "services/LocalServices.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using engine::Seconds;
using framework::PVPArenaFeature;

constexpr int day = 24 * 3600, season = 28 * day;

class SeasonTest : public framework::StartedGame {
protected:
    void SetUp() override {
        StartedGame::SetUp();
        services::LocalServices::Get().Add<services::InventedPlayers>();
        Saves::Get().PutInt("tutorial_arena_number", 99);
        framework::Register(stage);
        GoOn(season - services::LocalServices::Get().Now() % season + 60);
        ASSERT_TRUE(stage.Until([] { return Arena().Active(); }));
        Close("SeasonOver/Panel/Buttons/Yes");
    }
    static PVPArenaFeature& Arena() { return *framework::QNGC::Feature<PVPArenaFeature>(); }
    void GoOn(int seconds) {
        stage.Restart(Seconds(static_cast<float>(seconds)));
        WaitForMenu(stage);
        stage.Advance(Seconds(2));
        Close("NewBadge/Content/Buttons/Back");  // the badge for days with the castle can come at any start
    }
    void Close(std::string_view button) {
        if (!TextOf(std::string(button) + "/Title").empty())
            Tap(button);
    }
    void Fight(bool isWin) {
        const int now = Arena().ActualState()->PlayerPoints;
        Arena().EndBattleWithInfiniteEnergy(isWin, ArenaManager::CalculateRating(isWin, now, now));
        stage.Advance(Seconds(1));
    }
};

TEST_F(SeasonTest, ADailyPlayerGetsEachRewardOnce) {
    int chests = 0, league = 1, wins = 0, spent = 0;
    for (int today = 0; today < 27; ++today) {
        const bool isWin = today % 4 != 3;
        wins += isWin;
        Fight(isWin);
        if (Arena().CanTakeReward()) {
            spent += *Arena().Configuration().VictoriesToGetReward;
            for (int taps = 0; taps < 2; ++taps)
                Arena().RequestRewardCollection();
            stage.Advance(Seconds(1));
            ++chests;
        }
        EXPECT_EQ(Saves::Get().GetInt("arena_chest_reward_count"), chests) << "day " << today;
        EXPECT_EQ(Arena().SeasonState().VictoryCount, wins - spent);
        EXPECT_GE(Arena().ActualState()->PlayerLeague, league) << "nobody falls back";
        league = Arena().ActualState()->PlayerLeague;
        if (today % 7 == 5)
            stage.utc += today % 2 ? 100.0 * day : -100.0 * day;  // the player moves the phone's date back and forth
        GoOn(day);
        Close("LeagueUp/Panel/Buttons/Yes");
    }
    EXPECT_GT(chests, 3);
    EXPECT_GE(league, 4);
    const int points = Arena().ActualState()->PlayerPoints, number = Arena().ActualState()->Season;
    EXPECT_GT(points, 300);

    GoOn(day);
    EXPECT_EQ(TextOf("SeasonBadge/Text"), "You earned the season " + std::to_string(number) +
                                              " badge! Now everybody's cups start afresh, and you keep your league.");
    Tap("SeasonBadge/Ok");
    stage.Advance(Seconds(1));
    EXPECT_EQ(Arena().ActualState()->Season, number + 1);
    EXPECT_EQ(Arena().ActualState()->PlayerPoints, 100);
    EXPECT_EQ(Arena().ActualState()->PlayerLeague, league);
    EXPECT_EQ(Arena().SeasonState().VictoryCount, wins - spent) << "they go on counting";
    EXPECT_EQ(LocalPlayerRts::Get().UnlockedBadges().at("arena_season_" + std::to_string(number)).Level, 1);
    for (int start = 0; start < 2; ++start) {
        GoOn(600);
        EXPECT_EQ(TextOf("SeasonBadge/Text"), "") << "once";
    }
}

TEST_F(SeasonTest, ACompleteChestAndABadgeAreKeptWhenNumbersChange) {
    const int number = Arena().ActualState()->Season;
    const auto more = std::make_shared<ArenaConfig>(*P::Get().arenaConfig);
    more->VictoriesToGetReward = 9;
    more->LeagueToGetBadge = 9;
    while (!Arena().CanTakeReward() || Arena().ActualState()->PlayerLeague < *Arena().LeagueToGetBadge()) {
        Fight(true);
        stage.Advance(Seconds(60));
    }
    Arena().InjectConfigurations(more, MainGameData::Get().arenaViewConfiguration);
    EXPECT_TRUE(Arena().CanTakeReward());
    Arena().TryAddSeasonBadge(number, Arena().ActualState()->PlayerLeague);
    EXPECT_TRUE(LocalPlayerRts::Get().UnlockedBadges().contains("arena_season_" + std::to_string(number)));
}

TEST_F(SeasonTest, OnlyTheFirstChestHasItsOwnNumberOfVictories) {
    const auto first = std::make_shared<ArenaConfig>(*P::Get().arenaConfig),
               later = std::make_shared<ArenaConfig>(*P::Get().arenaConfig);
    first->VictoriesToGetReward = 1;
    later->VictoriesToGetReward = 3;
    P::Get().arenaConfig = later;
    Arena().InjectConfigurations(first, MainGameData::Get().arenaViewConfiguration);
    for (int i = 0; i < 2; ++i) {
        Fight(true);
        stage.Advance(Seconds(60));
    }
    ASSERT_EQ(Arena().VictoriesToGetReward(), 1);
    Arena().RequestRewardCollection();
    stage.Advance(Seconds(1));
    EXPECT_EQ(Arena().VictoriesToGetReward(), 3);
}

TEST_F(SeasonTest, TheEndOfASeasonIsAnnouncedOnTheArenasScreen) {
    GoOn(season - services::LocalServices::Get().Now() % season - 30);
    Tap("Menu/Fight");
    stage.Advance(Seconds(1));
    EXPECT_NE(TextOf("Season/Head/Title"), "");
    stage.Advance(Seconds(50));
    EXPECT_EQ(TextOf("Season/Head/Title"), "");
    EXPECT_EQ(TextOf("SeasonOver/Panel/Ribbon/Title"), "The season is over");
}

TEST_F(SeasonTest, TheEndOfASeasonIsAnnouncedAfterAnAbsence) {
    const int number = Arena().ActualState()->Season;
    for (int i = 0; i < 20 && Arena().ActualState()->PlayerLeague < *Arena().Configuration().LeagueToGetBadge; ++i) {
        Fight(true);
        stage.Advance(Seconds(60));
    }
    services::Local("game").script.Next("pvp-arena/info", {{"$delay", 9}}, 1);
    GoOn(3 * season);  // the server moves the player to the new season at once, but its answer comes late
    stage.Advance(Seconds(10));
    GoOn(60);
    EXPECT_EQ(TextOf("SeasonBadge/Text"), "You earned the season " + std::to_string(number) +
                                              " badge! Now everybody's cups start afresh, and you keep your league.");
}

}  // namespace
}  // namespace game
