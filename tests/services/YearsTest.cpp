/*
 * Lets the game server and the clans of LocalServices live through weeks and years of pretended
 * time, with seasons that end, clan battles, wrong clocks, restarts, changed settings and rows as
 * earlier code stored them. The services read their clocks from the fixture's fields now and
 * wrong, so a test moves time by changing these. Pass does that in small steps and lets the
 * services work after each one, whereas adding to now directly skips time without telling them.
 * The last test plays two years with twelve pretended phones, then compares what the players
 * earned with what they received.
 */
#include <algorithm>
#include <gtest/gtest.h>
#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Random.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/Secrets.h"
#include "services/Backup.h"
#include "services/GameServer.h"
#include "services/LocalServices.h"
#include "services/clans/Clans.h"
#include "tests/folder/TestRun.h"

namespace services {
namespace {

using engine::Json;

// Lengths of time in seconds. They are doubles, so tests cast sums of them to whole numbers before
// comparing them with the times of the services.
constexpr double minute = 60, hour = 60 * minute, day = 24 * hour, week = 7 * day;

// Members are destroyed in reverse order. The services must go before now and wrong, which their
// clocks read through this, and before run, which owns the folder they store their data in.
class YearsTest : public testing::Test {
protected:
    // The services are running when this ends, so the constructor of a derived fixture can already
    // create players and clans.
    YearsTest() {
        run.singles.Put(
            std::make_unique<engine::Secrets>(run.folder.Path() / "secrets.json", engine::Secrets::Missing::Create));
        Start();
    }
    // Also serves as a restart. The old services are destroyed before new ones are made, so two
    // never work on the same folder at once. The pointers game and clans lead into the services
    // and have to be fetched again each time.
    void Start(const std::filesystem::path& data = "own") {
        services.reset();
        // The first clock is the machine's, which can be wrong. The second leaves out the error,
        // so the services can notice that the two disagree: with wrong = 3 * day they are three
        // days apart.
        services = std::make_unique<LocalServices>([this] { return now + wrong; },
                                                   run.folder.Path() / data / "services", [this] { return now; });
        game = &dynamic_cast<GameServer&>(services->Of("game"));
        clans = &dynamic_cast<Clans&>(services->Of("clans"));
    }
    // Replaces the whole file, so a setting from an earlier call that is not repeated has its
    // default again. The restart makes the services read the file, and is always in the folder
    // "own", where the file was written.
    void Set(const std::string& file, const Json& settings) {
        engine::Files::Replace(run.folder.Path() / "own/services" / file, engine::WriteJson(settings));
        Start();
    }
    // Goes on by an hour at most before each Step, so the services see the time between as well.
    // Pass(1.5 * hour) makes two steps, one after 60 minutes and one after 90.
    void Pass(double seconds) {
        for (const double end = now + seconds; now < end; services->Step())
            now = std::min(end, now + hour);
    }
    std::string Newcomer() {
        const std::string id = game->Create({}).id;
        game->Update({.id = id, .nick = "Player " + id});
        return id;
    }
    std::string Found(const std::string& leader) {
        return clans->Create({.leaderId = leader, .clan = {.Title = "Clan of " + leader, .IsPublic = true}}).Id;
    }
    void Join(const std::string& player, const std::string& clan) {
        ASSERT_TRUE(clans->members.Join({.playerId = player, .clanId = clan}).done);
    }
    void Ask(const std::string& player) { services->CatchUp({.service = "clans", .fields = {{"player_id", player}}}); }
    void Look(const std::string& player) {  // as if the player's game were open
        Ask(player);
        clans->Counters({.playerId = player});
    }
    // Reports 25 points more than the server has stored, for example 125 after 100. The counter
    // gives each report its own battle number, so no victory can be taken for a repetition of an
    // earlier one.
    void Win(const std::string& player) {
        const int before = game->players.Find(player)->score;
        game->Finish(
            {.playerId = player, .points = before + 25, .before = before, .battle = std::to_string(++battles)});
    }
    remote::Battle Told(std::int64_t battle) { return *clans->battles.Info({.battleId = battle}).battle; }
    std::int64_t BattleOf(const std::string& player) { return clans->players.Find(player)->battle; }
    // Also returns 0 if the clan does not take part in the battle, so a result of 0 does not show
    // which of the two it was.
    double PointsOf(const std::string& clan, std::int64_t battle) {
        for (const remote::BattleClanData& one : Told(battle).clansData)
            if (one.id == clan)
                return one.Score;
        return 0;
    }
    // The tests rely on three values: 3 leads the clan, 2 is the founder while somebody else leads
    // for him, and 0 is a player who has left.
    int RoleOf(const std::string& player) { return clans->players.Find(player)->role; }

    engine::TestRun run{"content"};
    // Midnight UTC at the start of a Saturday, 106 weeks after the Saturday that is 20'092 days
    // after the beginning of 1970. With the default settings a clan battle begins at this moment,
    // so one is running when a test starts an hour later.
    const double saturday = 1'735'948'800 + 106 * week;
    double now = saturday + hour, wrong = 0;  // wrong: by how many seconds the machine's clock is ahead
    std::unique_ptr<LocalServices> services;
    GameServer* game = nullptr;
    Clans* clans = nullptr;
    int battles = 0;
};

// The disk was full when somebody played for the first time in a new season.
TEST_F(YearsTest, ASeasonThatCouldNotBeSavedIsSavedLater) {
    const std::string me = Newcomer();
    // No Step follows, so nothing has created the new season before the test asks for it.
    now += 100 * day;
    const auto written = [this] {
        return services->store
            .Read<std::int64_t>("select count(*) from seasons where begins <= ?1 and ends > ?1", services->Now())
            .at(0);
    };
    {
        // This change is never kept, so its destructor takes back what Season has written. The
        // game has used the new season by then, and must still notice at the next request that its
        // row is missing.
        const Store::Change lost(services->store);
        game->Season();
    }
    ASSERT_EQ(written(), 0);
    Ask(me);
    EXPECT_EQ(written(), 1);
}

// The cases follow each other with the same player, so his points add up. They take about ten
// hours together, which is less than a clan battle lasts, so battle and season must be the same
// after each case.
TEST_F(YearsTest, AWrongClockCostsNobodyAnything) {
    const std::string me = Newcomer(), clan = Found(me);
    Found(Newcomer());
    Look(me);
    const std::int64_t battle = BattleOf(me);
    Win(me);
    const int season = game->Tell({.playerId = me}).Season;
    struct Case {
        const char* name;
        double wrong;
        bool isAtAStart;
    };
    int points = 25;
    // The clock without a battery shows less than a day after the beginning of 1970, because now
    // is only a little more than 1.8e9 here.
    for (const Case& c : {Case{"ahead for a minute", 42 * day, false}, Case{"behind for a minute", -9 * day, false},
                          Case{"behind at a start", -2 * day, true}, Case{"a clock without a battery", -1.8e9, true},
                          Case{"ahead at a start", 42 * day, true}}) {
        wrong = c.wrong;
        if (c.isAtAStart)
            Start();
        services->Step();
        // A player whose season has ended is told so by the first request and moved on by the
        // second. Asking twice would therefore show a change of season that the wrong clock has
        // caused.
        for (int asks = 0; asks < 2; ++asks)
            game->Tell({.playerId = me});
        Look(me);
        Pass(minute);
        wrong = 0;
        // The services may follow a corrected clock only after an hour, so two hours are enough
        // for them to agree with it again.
        Pass(2 * hour);
        EXPECT_EQ(services->Now(), static_cast<std::int64_t>(now)) << c.name;
        Look(me);
        EXPECT_EQ(BattleOf(me), battle) << c.name;
        Win(me);
        // The expected value grows inside this check, and the check of the score below uses the
        // result. After the first case these are 50 points for the clan and a score of 150, as a
        // new player starts with 100.
        EXPECT_EQ(PointsOf(clan, battle), points += 25) << c.name;
        EXPECT_EQ(game->Tell({.playerId = me}).Season, season) << c.name;
        EXPECT_EQ(game->players.Find(me)->score, 100 + points) << c.name;
    }
}

// Games believe that the prizes of battles with lower numbers were collected already.
TEST_F(YearsTest, BattlesAfterAClockThatWasAheadHaveHigherNumbers) {
    const std::string me = Newcomer();
    Found(me);
    Found(Newcomer());
    // Three whole weeks, so it is Saturday by either time and a battle is running in both. Two
    // hours are long enough for the services to believe the clock.
    wrong = 3 * week;
    Pass(2 * hour);
    Look(me);
    const std::int64_t ahead = BattleOf(me);
    wrong = 0;
    Pass(2 * hour);
    Look(me);
    EXPECT_GT(BattleOf(me), ahead);
}

// While the services run, a jump of the clock is ignored until it has lasted an hour. A start does
// not wait if the clock is ahead. The test looks after 59 minutes, when the old time must still
// hold, and after 61, when the new one must.
TEST_F(YearsTest, AClockThatIsSetRightIsFollowedAfterAnHour) {
    wrong = 3 * day;
    services->Step();
    Pass(hour - minute);
    EXPECT_EQ(services->Now(), static_cast<std::int64_t>(now));
    Ask("");
    Start();  // takes the machine's time, because that is ahead
    wrong = -day;
    services->Step();
    Pass(hour - minute);
    EXPECT_EQ(services->Now(), static_cast<std::int64_t>(now + 3 * day)) << "a start follows a clock that is ahead";
    Pass(2 * minute);
    EXPECT_EQ(services->Now(), static_cast<std::int64_t>(now - day));
}

// The time in which the services were off must not count as the leader's absence. The second round
// starts from the backup, whose data is 88 days old by then: 35 + 9 + 9 days of the first round
// and 35 more.
TEST_F(YearsTest, ALeaderKeepsHisClanIfTheServicesWereOff) {
    const std::string leader = Newcomer(), member = Newcomer(), clan = Found(leader);
    Join(member, clan);
    Ask(leader);
    BackUp(run.folder.Path() / "own", run.folder.Path() / "copy");
    for (const std::string folder : {"own", "copy"}) {
        // The services have to be gone before the time jumps, or they could take part in the 35
        // days.
        services.reset();
        now += 35 * day;
        Start(folder);
        // Only the member plays, four times a day for nine days, so the clan has somebody who
        // could take over from the absent leader.
        for (const double end = now + 9 * day; now < end; Pass(6 * hour))
            Look(member);
        EXPECT_EQ(RoleOf(leader), 3) << folder;
        Look(leader);
        Pass(9 * day);
        Look(member);
        EXPECT_EQ(RoleOf(leader), 3) << folder;
    }
}

// Leading for an absent founder is a loan. The deputy cannot kick him, and if he deletes the clan
// he only leaves it himself. The lead then goes on to the next member and at last back to the
// founder, who alone can end the clan.
TEST_F(YearsTest, AMemberWhoLeadsForTheFounderCannotEndTheClan) {
    const std::string founder = Newcomer(), second = Newcomer(), third = Newcomer(), clan = Found(founder);
    Join(second, clan);
    // Lets the given players look once a day. With an empty list the days pass without anybody, as
    // in the 31 days below.
    const auto play = [&](const std::vector<std::string>& players, int days) {
        for (int i = 0; i < days; ++i, Pass(day))
            for (const std::string& player : players)
                Look(player);
    };
    play({founder, second}, 1);
    play({}, 31);
    Join(third, clan);
    // The founder has been away for a month, but the only active member joined today, so the lead
    // must not move yet.
    play({third}, 1);
    EXPECT_EQ(RoleOf(founder), 3) << "a stranger has just come";
    play({second}, 11);
    EXPECT_EQ(RoleOf(second), 3);
    EXPECT_EQ(RoleOf(founder), 2);
    EXPECT_EQ(clans->View({.clanId = clan}).clan.Owner, founder) << "his game asks whether he wants to leave";
    EXPECT_THROW(clans->members.Kick({{}, founder, second, clan}), Refusal);
    Look(third);
    // The call succeeds, yet the clan still exists: the following checks find the second player
    // outside and the third as leader.
    EXPECT_TRUE(clans->members.Delete({.leaderId = second, .clanId = clan}).done);
    EXPECT_EQ(RoleOf(second), 0);
    EXPECT_EQ(RoleOf(third), 3);
    EXPECT_TRUE(clans->members.Leave({.playerId = third, .clanId = clan}).done);
    EXPECT_EQ(RoleOf(founder), 3);
    clans->members.Leave({.playerId = founder, .clanId = clan});
    EXPECT_FALSE(clans->clans.Has(clan)) << "it was his again";
}

// A game ignores chests of battles with lower numbers than the last one, so the numbers must always rise.
TEST_F(YearsTest, BattlesMayBeginOnOtherDays) {
    // Goes through several timetables with the same clan and plays two battles in each. A change
    // of settings must neither lower the numbers nor lose the battles that are already stored.
    const std::string me = Newcomer(), clan = Found(me);
    Found(Newcomer());
    // A battle that an older version has stored. Its number was made from the weekend's number.
    const std::int64_t weekend = 105, old = weekend * 100'000 + 1, begin = 1'735'948'800 + weekend * 604'800;
    services->store.Run("insert into clan_battles(battle_id, id, score, time_upd) values(?, ?, 75, ?)", old, clan,
                        begin);
    // Thirteen days after a Saturday is a Friday, so the battles leave the weekend.
    const std::int64_t friday = static_cast<std::int64_t>(saturday + 13 * day);
    std::int64_t last = old;
    for (const Json& settings :
         {Json::object(), Json{{"battle_first_start", friday}}, Json{{"battle_every", 1'209'600}},
          Json{{"battle_every", 86'400}, {"battle_lasts", 36'000}}, Json{{"battle_first_start", friday + 7'200}}}) {
        // Each round names only some settings, and the others return to their defaults. The battle
        // of the round before must still be found after the restart.
        Set("clans.json", settings);
        const remote::Battle before = Told(last);
        EXPECT_FALSE(before.clansData.empty()) << settings;
        for (int times = 0; times < 2; ++times) {
            // The maximum keeps time from running backwards if the next battle begins before now.
            // The extra minute puts the player inside the battle.
            now = std::max(now, static_cast<double>(clans->battles.NextBegin()) + minute);
            services->Step();
            Look(me);
            EXPECT_GT(BattleOf(me), last) << settings;
            last = BattleOf(me);
            Win(me);
            EXPECT_EQ(PointsOf(clan, last), 25) << settings;
        }
    }
    EXPECT_EQ(Told(old).StartDate, begin);
    EXPECT_EQ(PointsOf(clan, old), 75) << "there may be a chest left to take";
}

// A new length applies from the next season on. The season that is running keeps the end that
// players were told, unless it had none.
TEST_F(YearsTest, SeasonsMayHaveAnotherLength) {
    const std::string me = Newcomer();
    remote::PVPArenaState season = game->Tell({.playerId = me});
    const auto next = [&] {  // tells the player how the season has ended, and then moves him to the next
        now = static_cast<double>(*season.EndTime) + hour;
        game->Tell({.playerId = me});
        return game->Tell({.playerId = me});
    };
    // The length 0 means a season without an end. The last round begins in such a season, and the
    // 28 days then have to give it one.
    for (const double length : {14 * day, 56 * day, 0.0, 28 * day}) {
        Win(me);
        Set("game.json", {{"seasonLength", static_cast<std::int64_t>(length)}});
        const remote::PVPArenaState same = game->Tell({.playerId = me});
        EXPECT_EQ(same.Season, season.Season) << length;
        EXPECT_EQ(same.PlayerPoints, 125) << length;
        // There was no announced end to keep, so the new end becomes the one that the rest of the
        // round counts from.
        if (*season.EndTime > now + 1'000 * day)  // the season had no end
            season = same;
        EXPECT_EQ(*same.EndTime, *season.EndTime) << "as it was announced";
        const remote::PVPArenaState later = next();
        EXPECT_EQ(later.Season, season.Season + 1) << length;
        EXPECT_EQ(later.PlayerPoints, 100) << length;
        if (length > 0)
            EXPECT_EQ(*later.EndTime - *season.EndTime, length);
        else
            EXPECT_GT(*later.EndTime, now + 1'000 * day);
        season = later;
    }
}

// The sleeper wins eight times and the player four times, so the sleeper's clan is ahead at first.
// In the new season only the player asks for anything, and the sleeper's old cups must not count
// any more.
TEST_F(YearsTest, AClansCupsStartAtZeroEachSeason) {
    const std::string sleeper = Newcomer(), player = Newcomer(), sleepers = Found(sleeper), players = Found(player);
    for (int i = 0; i < 8; ++i, Pass(hour)) {
        Win(sleeper);
        if (i % 2 == 0)
            Win(player);
    }
    const auto place = [&](const std::string& clan) { return clans->View({.clanId = clan}).clan.WorldPlace; };
    EXPECT_LT(place(sleepers), place(players));
    now = static_cast<double>(*game->Tell({.playerId = player}).EndTime) + hour;
    for (int asks = 0; asks < 2; ++asks)
        game->Tell({.playerId = player});
    {
        const Store::Change lost(services->store);  // nothing is saved, as if the disk was full
        Ask(player);
    }
    // The first attempt was undone together with its change. This one must do the work again
    // instead of believing that it was done.
    Ask(player);
    EXPECT_LT(place(players), place(sleepers));
    const remote::Clan clan = clans->View({.clanId = sleepers}).clan;
    EXPECT_EQ(clan.Score, 0);
    EXPECT_EQ(clan.Users->at(0).Score, 0) << "the members' page agrees";
}

// Writes rows in the form that earlier code left them in, restarts with various settings and
// expects that battles, seasons and points go on as before.
TEST_F(YearsTest, SettingsMayChangeWithAnUpdate) {
    const std::string me = Newcomer(), clan = Found(me);
    const std::string sleeper = Newcomer();  // last seen while a clock was wrong
    Found(Newcomer());
    Pass(minute);
    Look(me);
    Win(me);
    // The number contains the week: 10'600'001 / 100'000 is 106, and 106 weeks after the first
    // Saturday is the value of saturday. With the times set to 0 below, the start of the battle
    // can only come from this number.
    const std::int64_t old = 106 * 100'000 + 1;
    for (const Json& settings :
         {Json::object(), Json{{"battle_every", 1'209'600}}, Json{{"battle_every", 86'400}, {"battle_lasts", 36'000}},
          Json{{"battle_first_start", 1'736'208'000}}}) {
        // Done again in each round, because the services may have filled in the times after the
        // last start.
        services->store.Run("update clan_battles set battle_id = ?, begins = 0, last_victory = 0, ends = 0", old);
        services->store.Run("update clan_fighters set battle_id = ?", old);
        services->store.Run("update players set battle_id = ?", old);
        Set("clans.json", settings);
        Look(me);
        EXPECT_EQ(BattleOf(me), old) << settings;
        EXPECT_EQ(PointsOf(clan, old), 25) << settings;
        EXPECT_EQ(Told(old).StartDate, saturday) << settings;
    }
    const auto seconds = static_cast<std::int64_t>(now);
    for (const std::int64_t before : {28, 14, 0})
        for (const std::int64_t after : {28, 14, 56, 0}) {
            SCOPED_TRACE(std::to_string(before) + " days, then " + std::to_string(after));
            // Old season numbers count whole lengths since the beginning of 1970. For 28 days that
            // is 1'800'061'260 / 2'419'200 = 744, which ends at 745 * 2'419'200. The length 0 has
            // no such number and uses 0.
            const std::int64_t length = before * 86'400, season = length > 0 ? seconds / length : 0;
            services->store.Run("delete from seasons");
            services->store.Run("insert into seasons(id) values(?)", std::max<std::int64_t>(1, season - 5));
            services->store.Run(
                "update players set season = ?, told = 0, last_season = ?, last_score = 100, fought = 0", season,
                season - 1);
            // Gives one player a season far in the future, such as 1'488 instead of 744. It must
            // not influence the season of the others.
            services->store.Run("update players set season = 2 * season where player_id = ?", sleeper);
            Set("game.json", {{"seasonLength", after * 86'400}});
            for (int asks = 0; asks < 3; ++asks) {
                const remote::PVPArenaState state = game->Tell({.playerId = me});
                // The oldest stored season counts as the first. With 739 stored and 744 running,
                // the player sees 744 - 739 + 1 = 6.
                EXPECT_EQ(state.Season, season > 0 ? 6 : 1);
                EXPECT_EQ(state.PlayerPoints, 125);
                if (season > 0)
                    EXPECT_EQ(*state.EndTime, (season + 1) * length);
                else
                    EXPECT_GT(*state.EndTime, seconds);
            }
            if (season > 0) {
                // The player reports this victory late, because he was offline.
                const std::string late = std::to_string(++battles);
                // Season 5 is the one before the running season 6. The victory must count there,
                // while the next round expects 125 points in the running season again.
                EXPECT_GT(
                    game->Finish({.playerId = me, .points = 125, .before = 100, .battle = late, .season = 5}).Counted,
                    0);
            }
        }
}

// Wrong settings do not keep the services from starting. WrongSetting tells which file and which
// setting it is and what was expected, and is empty again once the file is right.
TEST_F(YearsTest, AWrongSettingIsNamedAtTheStart) {
    struct Case {
        const char* file;
        Json settings;
        std::string said;
    };
    // The second case is wrong only together with a default: battles that last 604'800 seconds
    // would fill the whole time between two starts. In the last case HI lacks the "rts_reward"
    // around its gold, which GOLD has.
    for (const Case& c :
         {Case{"clans.json", {{"battle_every", 0}}, "clans.json: battle_every: expected 60 to 31449600, found 0"},
          Case{"clans.json", {{"battle_lasts", 604'800}}, "battle_lasts: expected less than battle_every, 604800"},
          Case{"clans.json", {{"max_users", "many"}}, "max_users: expected a whole number"},
          Case{"game.json", {{"seasonLength", 5}}, "seasonLength: expected 3600 to 314496000, or 0, found 5"},
          Case{"backend.json",
               {{"codes",
                 {{"BADGE", {{"core", {{"replace", {{"badge_list", {{{"id", "player_smile"}, {"progress", 1}}}}}}}}}},
                  {"GOLD", {{"rts_reward", {{"add", {{"gold", 5}}}}}}},
                  {"HI", {{"gold", 500}}}}}},
               "backend.json: codes: HI: expected {\"rts_reward\""}}) {
        Set(c.file, c.settings);
        EXPECT_NE(services->WrongSetting().find(c.said), std::string::npos) << services->WrongSetting();
        Set(c.file, Json::object());
        EXPECT_EQ(services->WrongSetting(), "");
    }
}

TEST_F(YearsTest, AMistypedSettingIsLogged) {
    std::string told;
    // Has to listen before Set, because the message comes during the start.
    const engine::LogListener ear([&](engine::LogLevel, const std::string& line) { told += line; });
    Set("clans.json", {{"Max_users", 40}, {"battle_evry", 86'400}});
    EXPECT_EQ(services->WrongSetting(), "");
    EXPECT_NE(told.find("clans.json: there is no \"battle_evry\""), std::string::npos) << told;
    // A capital letter in a name is no mistake. The search leaves out the beginning of the name,
    // so it would find the message in either spelling.
    EXPECT_EQ(told.find("sers\""), std::string::npos) << told;
}

// Three clans of four friends. A Phone contains what a player's game would know.
class TwoYearsTest : public YearsTest {
protected:
    struct Phone {
        std::string id, clan;
        double awayUntil = 0;
        int season = 0, league = 0;
        // earned: the seasons in which he reached the badge's league. badges: those for which his game has given him
        // the badge.
        std::set<int> earned, badges;
        // The two last numbers are the highest battles for which the phone took a chest or a
        // prize. It ignores battles that are not above them, so a number that falls would cost the
        // player something.
        std::int64_t battle = 0, lastChest = 0, lastPrize = 0;
        std::set<std::int64_t> fought;
        std::map<std::int64_t, int> chests, prizes;  // how many chests and prizes he got for each battle
    };
    static constexpr int badgeLeague = 4;

    // Players 0, 4 and 8 found a clan each, and the three after each of them join it.
    TwoYearsTest() {
        for (int i = 0; i < 12; ++i) {
            phones.push_back({.id = Newcomer()});
            phones[i].clan = i % 4 == 0 ? Found(phones[i].id) : phones[i - 1].clan;
            if (i % 4 > 0)
                Join(phones[i].id, phones[i].clan);
        }
    }
    // The badge depends on the league last heard of in the old season, so it has to be decided
    // before season and league are overwritten. If the phone knew league 4 in season 3 and now
    // hears of season 4, it gets the badge for 3.
    void Hear(Phone& phone, const remote::PVPArenaState& state) {
        if (phone.season > 0 && state.Season > phone.season && phone.league >= badgeLeague)
            phone.badges.insert(phone.season);
        phone.season = state.Season;
        phone.league = state.PlayerLeague;
    }
    void Open(Phone& phone) {
        Look(phone.id);
        // The first answer may still be about the season that has ended, and the second is then
        // about the new one. Hear needs both, in this order.
        for (int asks = 0; asks < 2; ++asks)
            Hear(phone, game->Tell({.playerId = phone.id, .isCut = 1}));
        const std::int64_t battle = BattleOf(phone.id);
        // Looks at the battle the phone knew before and at the current one, as either may have
        // ended. If they are the same, the second look finds nothing new.
        for (const std::int64_t last : {std::exchange(phone.battle, battle), battle})
            TakePrizes(phone, last);
        // Battles met while the clock is wrong are left out, so the final check does not demand
        // chests for them.
        if (battle > 0 && wrong == 0)
            phone.fought.insert(battle);
    }
    void TakePrizes(Phone& phone, std::int64_t battle) {
        const remote::Battle told = Told(battle);
        if (battle <= 0 || services->Now() <= told.EndDate)
            return;
        if (battle > phone.lastChest && PointsOf(phone.clan, battle) > 0) {
            phone.lastChest = battle;
            ++phone.chests[battle];
        }
        // The number is compared first, so the phone does not even ask for the prize of a battle
        // it believes to be settled.
        if (battle > phone.lastPrize && clans->battles.Reward({.playerId = phone.id, .battleId = battle}).done) {
            phone.lastPrize = battle;
            ++phone.prizes[battle];
        }
    }
    void Fight(Phone& phone) {
        try {
            const int before = game->players.Find(phone.id)->score;
            const remote::PVPArenaState state = game->Finish(
                {.playerId = phone.id, .points = before + 25, .before = before, .battle = std::to_string(++battles)});
            if (state.PlayerLeague >= badgeLeague)
                phone.earned.insert(state.Season);
            Hear(phone, state);
        } catch (const Refusal&) {  // the operator has set that battles cost energy
        }
    }
    // Each phone that is not away plays with the probability often, and then fights up to three
    // times. Nothing is saved before Keep at the end.
    void PlayAll(double often = 1) {
        Store::Change together(services->store);  // one change for all players makes the test faster
        for (Phone& phone : phones)
            if (now >= phone.awayUntil && dice.Unit() < often) {
                Open(phone);
                for (int i = dice.Range(0, 3); i > 0; --i)
                    Fight(phone);
            }
        together.Keep();
    }
    void Live(int days) {
        for (; days > 0; --days, Pass(day))
            PlayAll(0.5);
    }
    // The operator changes all settings, and takes back those that the services refuse.
    void ChangeSettings(std::size_t month) {
        // The lists have different lengths, so the combinations change from month to month. Some
        // values are meant to be refused, such as 0 for battle_every.
        constexpr std::int64_t aDay = 86'400;
        static const struct {
            const char *file, *name;
            std::vector<std::int64_t> values;
        } all[] = {{"game.json", "seasonLength", {14 * aDay, 0, 56 * aDay, 28 * aDay, 7 * aDay}},
                   {"game.json", "maxEnergy", {0, 0, 0, 0, 0, 0, 5}},
                   {"game.json", "energyEach", {1'800, 0}},
                   {"game.json", "energyADay", {20, 0}},
                   {"game.json", "filmEach", {14'400, 0}},
                   {"game.json", "rewardEach", {aDay, 0}},
                   {"clans.json", "battle_first_start", {0, 20'003 * aDay, 20'950 * aDay, 20'460 * aDay}},
                   {"clans.json", "battle_every", {7 * aDay, 0, 14 * aDay, 3 * aDay, aDay}},
                   {"clans.json", "battle_lasts", {2 * aDay, 0, aDay / 2, 13 * aDay}},
                   {"clans.json", "battle_clans", {6, 0, 2}},
                   {"clans.json", "max_users", {40, 0, 1}},
                   {"clans.json", "kicks_a_day", {5, 0}},
                   {"clans.json", "ping_pause", {28'800, 0}},
                   {"clans.json", "request_life_time", {aDay, 0}},
                   {"clans.json", "messages_kept", {300, 0, 20}},
                   {"clans.json", "score_for_sphere", {25, 0}},
                   {"clans.json", "spheres_for_member", {5, 0}},
                   {"clans.json", "least_spheres", {25, 0}},
                   {"clans.json", "max_level", {5, 0}}};
        const std::map<std::string, Json> before = settings;
        for (const auto& [file, name, values] : all)
            settings[file][name] = values[month % values.size()];
        // Sets one file at a time until the services accept it. The other file still has accepted
        // settings, so a complaint is about this one. A complaint about battle_every, for example,
        // brings back last month's value of it alone, and then the services start again.
        for (const auto& [file, old] : before)
            for (std::size_t tries = 0; Set(file, settings[file]), !services->WrongSetting().empty(); ++tries)
                for (const auto& setting : all)
                    if (services->WrongSetting().find(std::string(": ") + setting.name + ": ") != std::string::npos)
                        settings[file][setting.name] = old[setting.name];
                    // Taking back single settings may leave clan battles that last longer than the time between them.
                    // Then all settings of the file are taken back.
                    else if (tries > std::size(all))
                        settings[file] = old;
    }

    std::vector<Phone> phones;
    // In the first month the old values come from here. A setting whose first value could be
    // refused needs an entry, because a missing key of a constant Json must not be read.
    std::map<std::string, Json> settings{// the defaults
                                         {"game.json", {{"energyEach", 1'800}}},
                                         {"clans.json",
                                          {{"battle_every", 604'800},
                                           {"battle_lasts", 172'800},
                                           {"battle_clans", 6},
                                           {"max_users", 40},
                                           {"request_life_time", 86'400},
                                           {"messages_kept", 300},
                                           {"score_for_sphere", 25},
                                           {"least_spheres", 25},
                                           {"max_level", 5}}}};
    // The fixed seed makes every run take the same decisions. One more or one fewer draw changes
    // all that follow.
    engine::Random dice{5};
};

// Plays 24 months of 30 days and disturbs them with absent leaders, a clock that is 40 days wrong,
// five weeks without services and new settings each month.
TEST_F(TwoYearsTest, NobodyLosesWhatHeHasEarned) {
    for (std::size_t month = 0; month < 24; ++month) {
        Live(20);
        if (month % 5 == 1)  // some leaders are away, so other members must take over
            for (Phone& phone : phones)
                if (RoleOf(phone.id) == 3 && dice.Unit() < 0.5f)
                    phone.awayUntil = now + 50 * day;
        if (month == 6 || month == 15) {  // the clock is wrong during a clan battle, the second time at a start
            // Jumps into a clan battle without any steps, so the players fight in it before the
            // clock goes wrong.
            now = static_cast<double>(clans->battles.NextBegin()) + 5 * hour;
            PlayAll();
            wrong = (month == 6 ? -1 : 1) * 40 * day;
            if (month == 15)
                Start();
            services->Step();
            PlayAll();
            Pass(minute);
            wrong = 0;
        }
        if (month == 11) {
            services.reset();
            now += 35 * day;
            Start();
        }
        Live(10);
        ChangeSettings(month);
    }
    // Returns the game to its defaults, so no limit on energy hinders the last ten days. Everybody
    // plays daily in them and can collect what is still waiting.
    Set("game.json", Json::object());
    for (Phone& phone : phones)
        phone.awayUntil = 0;
    for (int days = 0; days < 10; ++days, Pass(day))
        PlayAll();

    EXPECT_EQ(clans->clans.Count("amount_users = 4"), 3);
    EXPECT_EQ(clans->players.Count("role = 3"), 3);
    std::size_t chests = 0, badges = 0, prizes = 0;
    for (const Phone& phone : phones) {
        // Exactly one chest is due for each ended battle in which the clan has points. None would
        // be a loss, and two would be a gift.
        for (const std::int64_t battle : phone.fought)
            if (PointsOf(phone.clan, battle) > 0 && Told(battle).EndDate < services->Now())
                EXPECT_EQ(phone.chests.contains(battle) ? phone.chests.at(battle) : 0, 1) << phone.id << " " << battle;
        // The badge of the running season is only given when the next one begins, so it may still
        // be missing.
        for (const int season : phone.earned)
            EXPECT_TRUE(season == phone.season || phone.badges.contains(season)) << phone.id << " " << season;
        chests += phone.chests.size();
        badges += phone.badges.size();
        prizes += phone.prizes.size();
    }
    // The checks above would also pass if hardly anything had been earned. These totals show that
    // enough has happened for them to mean something.
    EXPECT_GT(chests, 1'000u);
    EXPECT_GT(badges, 100u);
    EXPECT_GT(prizes, 300u);
}

}  // namespace
}  // namespace services
