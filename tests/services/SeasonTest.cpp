#include <algorithm>
#include <gtest/gtest.h>
#include <map>
#include <nlohmann/json.hpp>
#include <numeric>

#include "engine/base/Random.h"
#include "engine/data/Secrets.h"
#include "services/GameServer.h"
#include "services/LocalServices.h"
#include "tests/folder/TestRun.h"

namespace services {
namespace {

constexpr std::int64_t hour = 3600, day = 24 * hour, season = 28 * day;

// 300 players, some better than others. Battles cost energy unless a test changes that.
class SeasonTest : public testing::Test {
protected:
    SeasonTest() {
        run.singles.Put(
            std::make_unique<engine::Secrets>(run.folder.Path() / "secrets.json", engine::Secrets::Missing::Create));
        Open();
        for (int i = 0; i < 300; ++i) {
            const std::string id = game->Create({}).id;
            game->Update({.id = id, .nick = "Player " + std::to_string(i)});
            skill[id] = dice.Unit();
        }
    }
    void Open() {  // restarts the services; their data stays
        services.reset();
        services = std::make_unique<LocalServices>([this] { return static_cast<double>(now); },
                                                   run.folder.Path() / "services");
        game = &dynamic_cast<GameServer&>(services->Of("game"));
        game->maxEnergy = 5;
    }
    remote::PVPArenaState Ask(const std::string& id) const { return game->Tell({.playerId = id, .isCut = 1}); }
    void Fight(const std::string& id) {
        remote::StartPVPArenaBattle start;
        start.playerId = id;
        const auto enemies = game->Start(start).players;
        if (enemies.empty())
            return;
        const std::string enemy = enemies.front().PlayerId;
        const bool isWin = dice.Unit() < skill[id] / (skill[id] + skill[enemy]);
        const remote::PVPArenaState after =
            game->Finish({.playerId = id, .enemyId = enemy, .points = isWin ? 1 : 0, .score = 0, .enemyScore = 0});
        Check(id, after);
        EXPECT_THROW(game->Finish({.playerId = id, .enemyId = enemy, .points = 1}), Refusal) << "each battle once";
    }
    void Check(const std::string& id, const remote::PVPArenaState& state) {
        ASSERT_GE(state.PlayerLeague, leagues[id]) << "nobody falls back";
        leagues[id] = state.PlayerLeague;
        ASSERT_GE(state.EnergyState->CurrentEnergy, 0);
        ASSERT_LE(state.EnergyState->CurrentEnergy, state.EnergyState->MaxEnergy);
        ASSERT_GE(state.PlayerPoints, game->leagues.front());
    }

    engine::TestRun run{"content"};
    std::int64_t now = 700 * season;
    engine::Random dice{7};
    std::unique_ptr<LocalServices> services;
    GameServer* game = nullptr;
    std::map<std::string, float> skill;
    std::map<std::string, int> leagues;
};

TEST_F(SeasonTest, BetterPlayersClimbHigher) {
    constexpr int battlesADay = 2;
    for (int today = 0; today < 28; ++today, now += day) {
        if (today % 9 == 8)
            Open();
        for (const auto& [id, how] : skill)
            for (int battle = 0; battle < battlesADay; ++battle)
                Fight(id);
    }
    std::vector<std::pair<float, int>> bySkill;
    for (const auto& [id, how] : skill)
        bySkill.emplace_back(how, game->players.Find(id)->score);
    std::ranges::sort(bySkill);
    const auto mean = [&](std::size_t from, std::size_t to) {
        int sum = 0;
        for (std::size_t i = from; i < to; ++i)
            sum += bySkill[i].second;
        return sum / static_cast<int>(to - from);
    };
    EXPECT_GT(mean(200, 300), mean(100, 200) + 50);
    EXPECT_GT(mean(100, 200), mean(0, 100) + 50);

    // On the first day of the next season, each player is told once how the last one has ended, and starts anew in his
    // league.
    now += hour;
    for (const auto& [id, how] : skill) {
        const remote::PVPArenaState ended = Ask(id), next = Ask(id);
        EXPECT_LT(*ended.EndTime, now);
        EXPECT_EQ(next.Season, ended.Season + 1);
        EXPECT_GT(*next.EndTime, now);
        EXPECT_EQ(next.PlayerPoints, game->leagues.front());
        Check(id, next);
    }
}

TEST_F(SeasonTest, EnergyIsSpentAndComesBack) {
    const std::string id = skill.begin()->first;
    remote::StartPVPArenaBattle start;
    start.playerId = id;
    for (int i = 0; i < game->maxEnergy; ++i)
        game->Start(start);
    EXPECT_THROW(game->Start(start), Refusal);
    EXPECT_THROW(game->Finish({.playerId = id, .points = 126}), Refusal) << "a battle without energy";
    now += game->energyEach;
    EXPECT_EQ(Ask(id).EnergyState->CurrentEnergy, 1);
    EXPECT_EQ(game->BuyEnergy({.playerId = id, .count = 5}).energy.CurrentEnergy, game->maxEnergy) << "not more";
    EXPECT_EQ(Ask(id).EnergyState->PurchasesLeft, game->energyADay - 5);
    EXPECT_THROW(game->BuyEnergy({.playerId = id, .count = 1'000'000}), Refusal);
    game->BuyEnergy({.playerId = id, .count = 1, .source = 1});
    EXPECT_THROW(game->BuyEnergy({.playerId = id, .count = 1, .source = 1}), Refusal) << "the next film takes its time";
}

// The cups that one device knows may be out of date, and some answers get lost.
TEST_F(SeasonTest, CupsFromTwoDevicesOfAPlayerAddUp) {
    game->maxEnergy = 0;
    const std::string id = skill.begin()->first;
    const struct {
        int known, before, after, counted;
    } battles[] = {
        {900, 200, 176, 876}, {260, 200, 224, 284}, {260, 900, 925, 285}, {260, 900, 0, 234}, {100, 100, 76, 100}};
    for (const auto& battle : battles) {
        now += hour;
        Player player = *game->players.Find(id);
        player.score = battle.known;
        game->players.Put(player);
        const remote::FinishPVPArenaBattle told{.playerId = id,
                                                .points = battle.after,
                                                .before = battle.before,
                                                .battle = "battle " + std::to_string(battle.after)};
        for (int times = 0; times < 2; ++times) {
            const remote::PVPArenaState state = game->Finish(told);
            EXPECT_EQ(state.PlayerPoints, battle.counted);
            EXPECT_EQ(state.Counted, battle.counted - battle.known);
        }
    }
}

TEST_F(SeasonTest, AVictoryToldLateCountsForItsOwnSeason) {
    game->maxEnergy = 0;
    const std::string id = skill.begin()->first;
    const int itsOwn = Ask(id).Season;
    const auto tell = [&](const char* battle) {
        return game->Finish({.playerId = id, .points = 125, .before = 100, .battle = battle, .season = itsOwn});
    };
    now += 28 * day + hour;
    remote::PVPArenaState state = tell("a");  // the player hasn't been told yet that the season is over
    EXPECT_EQ(state.PlayerPoints, 125);
    state = tell("b");
    EXPECT_EQ(state.PlayerPoints, 150) << "he is not moved on while he tells";
    EXPECT_EQ(Ask(id).Season, itsOwn + 1);
    state = tell("c");
    EXPECT_EQ(state.PlayerLeague, 5) << "the badge needs it";
    EXPECT_EQ(state.PlayerPoints, 100) << "the next one begins anew";
    EXPECT_EQ(state.Counted, 25);
    now += 28 * day;
    Ask(id);
    Ask(id);
    EXPECT_EQ(tell("d").Counted, 0) << "not for ever";
}

TEST_F(SeasonTest, SeasonNumbersStayCorrectAfterAWrongClock) {
    const std::string id = skill.begin()->first;
    const struct {
        int later, number;
    } moments[] = {{0, 1},  {1, 2},   {-100, 1}, {100, 2},  {-13, 1}, {1, 2},
                   {12, 2}, {13, 15}, {60, 1},   {-59, 16}, {1, 17}};
    now += day;
    for (const auto& [later, number] : moments) {
        now += later * season;
        services->Step();
        Ask(id);  // the first answer may be about the end of his last season
        EXPECT_EQ(Ask(id).Season, number) << later;
    }
}

// A player who cuts his connection has lost, even if the services are restarted every night.
TEST_F(SeasonTest, OnlyABattleThatTheServicesInterruptedIsAnnulled) {
    const std::string id = skill.begin()->first, enemy = std::next(skill.begin())->first;
    now += 60 * day;  // another player looks while the clock is wrong
    Ask(skill.rbegin()->first);
    now -= 60 * day;
    for (const bool isInterrupted : {false, true}) {
        const std::int64_t began = now, ended = now + 60;
        now += isInterrupted ? 50 : hour;
        Ask(enemy);
        now += hour;
        Open();
        game->maxEnergy = 0;
        const remote::PVPArenaState state = game->Finish({.playerId = id,
                                                          .points = 100,
                                                          .before = 125,
                                                          .battle = std::to_string(began),
                                                          .cutOff = began,
                                                          .ended = ended});
        EXPECT_EQ(state.Annulled, isInterrupted);
    }
}

TEST_F(SeasonTest, PlayersReturnToTheirSeasonAfterTheClockWasAhead) {
    game->maxEnergy = 0;
    const std::string id = skill.begin()->first;
    const remote::PVPArenaState before = game->Finish({.playerId = id, .points = 125});
    now += 60 * day;
    for (int asks = 0; asks < 2; ++asks)
        Ask(id);
    services->Step();
    now -= 60 * day;
    services->Step();
    const remote::PVPArenaState after = Ask(id);
    EXPECT_EQ(after.Season, before.Season);
    EXPECT_EQ(*after.EndTime, *before.EndTime);
    EXPECT_EQ(after.PlayerPoints, before.PlayerPoints);
}

TEST_F(SeasonTest, EveryPlayerFindsHimselfInTheTopLists) {
    game->maxEnergy = 0;
    for (const auto& [id, strength] : skill) {
        const remote::PVPArenaState state = game->Tell({.playerId = id});
        EXPECT_EQ(std::ranges::count(state.Top->front().Players, id, &remote::PVPArenaTopPlayer::PlayerId), 1)
            << "also behind the first hundred";
    }
    const std::string first = skill.begin()->first, second = std::next(skill.begin())->first;
    game->Finish({.playerId = first, .points = 125});
    game->Finish({.playerId = second, .points = 120});
    for (const char* type : {"all_time", "weekly", "daily"}) {
        const remote::UserTopResponse top = game->TopOf({.playerId = second, .timeType = type, .page = 0});
        EXPECT_EQ(top.LocalUserInfo.Place, 2) << type;
        ASSERT_GE(top.PlayersList.size(), 2u);
        EXPECT_EQ(top.PlayersList[0].PlayerId, first) << type;
    }
    now += 8 * day;
    EXPECT_TRUE(game->TopOf({.playerId = second, .timeType = "weekly", .page = 0}).PlayersList.empty());
}

}  // namespace
}  // namespace services
