/*
 * Follows clans over weekends, weeks and most of a year on a clock that the tests set by hand. The
 * first fixture runs the services and wraps common steps such as creating a player, founding or
 * joining a clan, reporting a victory and reading a battle; its tests check single rules. The
 * second builds on it with simulated phones that keep their own books of victories, chests, prizes
 * and gifts, lose answers and stay away for weeks. The long test lets these phones act in turn,
 * settles what is left over, and compares their books with what the services say.
 */
#include <algorithm>
#include <functional>
#include <gtest/gtest.h>
#include <map>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/base/Random.h"
#include "engine/data/Secrets.h"
#include "services/GameServer.h"
#include "services/LocalServices.h"
#include "services/clans/Clans.h"
#include "tests/folder/TestRun.h"

namespace services {
namespace {

using remote::ClanRole;
using FeedType = remote::ClanChatFeedItemType;

constexpr double minute = 60, hour = 60 * minute, day = 24 * hour, week = 7 * day;
constexpr std::int64_t gold = -1;

// The clans fight from Saturday to Sunday, and their battle is settled on Monday at noon.
class ClansThatLastTest : public testing::Test {
protected:
    ClansThatLastTest() {
        run.singles.Put(
            std::make_unique<engine::Secrets>(run.folder.Path() / "secrets.json", engine::Secrets::Missing::Create));
    }
    std::string Newcomer() {
        const std::string id = game.Create({}).id;
        game.Update({.id = id, .nick = "Player " + id});
        return id;
    }
    std::string Found(const std::string& leader, bool isPublic = true) {
        return clans.Create({.leaderId = leader, .clan = {.Title = "Clan of " + leader, .IsPublic = isPublic}}).Id;
    }
    bool Join(const std::string& player, const std::string& clan) {
        return clans.members.Join({.playerId = player, .clanId = clan}).done;
    }
    void Leave(const std::string& player) {
        clans.members.Leave({.playerId = player, .clanId = clans.players.Find(player)->clanId});
    }
    // ended: when the victory was won; empty: just now
    void Win(const std::string& player, std::optional<double> ended = {}) {
        // The report holds totals, not the gain: a score of 100 is reported as before 100 and
        // points 125. The counter gives each report its own battle id, so that two victories
        // aren't taken for one.
        const int before = clans.players.Find(player)->score;
        remote::FinishPVPArenaBattle report{.playerId = player, .points = before + 25, .before = before};
        report.battle = std::to_string(++battles);
        if (ended)
            report.ended = static_cast<std::int64_t>(*ended);
        game.Finish(report);
    }
    remote::Battle Told(std::int64_t battle) { return *clans.battles.Info({.battleId = battle}).battle; }
    // A clan that isn't listed counts as 0. This also fits a finished battle, whose list leaves
    // out the clans without points.
    double PointsOf(const std::string& clan, std::int64_t battle) {
        for (const remote::BattleClanData& one : Told(battle).clansData)
            if (one.id == clan)
                return one.Score;
        return 0;
    }
    int RoleOf(const std::string& player) { return clans.players.Find(player)->role; }

    engine::TestRun run{"content"};
    const double saturday = 1'735'948'800 + 53 * week;
    // The clock starts an hour before the weekend, so a test can found its clans before a battle
    // begins.
    double now = saturday - hour;
    // Fields are initialised in the order of their declaration: the clock is set before the
    // services that read it, and the services exist before the two references into them.
    LocalServices services{[this] { return now; }};
    GameServer& game = dynamic_cast<GameServer&>(services.Of("game"));
    Clans& clans = dynamic_cast<Clans&>(services.Of("clans"));
    int battles = 0;
};

TEST_F(ClansThatLastTest, AVictoryCountsByTheTimeAtWhichItWasWon) {
    const std::string me = Newcomer(), clan = Found(me);
    Found(Newcomer());
    now = saturday + hour;
    clans.battles.Begin();
    const std::int64_t battle = clans.players.Find(me)->battle;
    ASSERT_GT(battle, 0);
    struct Case {
        const char* name;
        // Both are offsets from the start of Saturday: told is when the report arrives, won is
        // when the victory happened. The cases are sorted by told, so the clock only moves
        // forward.
        double told, won;
        int points;
    };
    // A victory that counts brings 25 points. One from Sunday at 23:00, told on Monday at 7:00,
    // still counts and makes 50. One won on Monday at 1:00 is too late, and the last was won in
    // time but told after the battle was settled, so the sum stays at 50.
    for (const Case& c : {Case{"at once", 2 * hour, 2 * hour, 25},
                          Case{"in a train on Sunday, at home on Monday", 2 * day + 7 * hour, 2 * day - hour, 50},
                          Case{"on Monday", 2 * day + 8 * hour, 2 * day + hour, 50},
                          Case{"on Sunday, but the phone was off until Tuesday", 3 * day, 2 * day - hour, 50}}) {
        now = saturday + c.told;
        const int before = clans.clans.Find(clan)->victories;
        Win(me, saturday + c.won);
        clans.Score({.playerId = me, .clanId = clan, .score = 1e6});  // only the game server's reports count
        EXPECT_EQ(PointsOf(clan, battle), c.points) << c.name;
        EXPECT_EQ(clans.clans.Find(clan)->victories, before + 25) << c.name << ": for its skills all count";
    }
    EXPECT_EQ(Told(battle).LastVictory, static_cast<std::int64_t>(saturday + 2 * day));
    EXPECT_EQ(Told(battle).EndDate, static_cast<std::int64_t>(saturday + 2.5 * day)) << "no phone takes a chest before";
}

TEST_F(ClansThatLastTest, APlayerWhoChangesClansDuringABattleWinsOnlyForTheFirst) {
    const std::string leader = Newcomer(), me = Newcomer(), rival = Newcomer(), clan = Found(leader),
                      other = Found(rival);
    ASSERT_TRUE(Join(me, clan));
    now = saturday + hour;
    // Nothing in this test calls battles.Begin, so the battle's number is read only after this
    // victory has been reported.
    Win(me);
    const std::int64_t battle = clans.players.Find(me)->battle;
    const auto isHero = [&] {
        const std::vector<remote::ClanUser> best = clans.battles.Best({.battleId = battle}).users;
        return std::ranges::count(best, me, &remote::ClanUser::Id) == 1;
    };
    Leave(me);
    EXPECT_FALSE(isHero());
    ASSERT_TRUE(Join(me, other));
    now += hour;
    Win(me);
    EXPECT_EQ(PointsOf(other, battle), 0);
    Leave(me);
    ASSERT_TRUE(Join(me, clan));
    EXPECT_EQ(clans.players.Find(me)->battle, battle);
    now += hour;
    Win(me);
    // Of the three victories so far, the one won in the other clan counts for neither, so this
    // clan has 2 * 25 = 50.
    EXPECT_EQ(PointsOf(clan, battle), 50);
    EXPECT_TRUE(isHero());
    clans.members.Kick({{}, me, leader, clan});
    now = saturday + 3 * day;
    EXPECT_TRUE(clans.battles.Reward({.playerId = me, .battleId = battle}).done) << "he has won it, and did not leave";
}

TEST_F(ClansThatLastTest, AfterAWrongClockPlayersCanStillChatAndBattlesGoOn) {
    const std::string leader = Newcomer(), me = Newcomer(), clan = Found(leader);
    Found(Newcomer());
    // These four actions have cooldowns, so a second round at the same moment must give four times
    // false. Elements in braces are evaluated from left to right, which fixes their order.
    const auto speak = [&] {
        return std::vector<bool>{
            clans.chat.Say({.senderId = me, .message = "Hello"}).done,
            clans.world.Say({.senderId = me, .country = "de", .message = "Hello"}).done,
            clans.warehouse.Request({.playerId = me, .resourceId = gold, .value = 1}).done,
            clans.members.Ping({.playerId = leader, .senderId = me, .clanId = clan}).done,
        };
    };
    ASSERT_TRUE(Join(me, clan));
    const std::vector<bool> all(4, true), none(4, false);
    // This moves the clock to one hour into a Saturday eight weeks ahead, where messages and a
    // battle get their dates. Once the clock is set back, those dates lie in the future and must
    // not silence the players.
    now += 8 * week + 2 * hour;
    clans.battles.Begin();
    EXPECT_EQ(speak(), all);
    EXPECT_EQ(speak(), none);
    services.Step();
    now -= 8 * week;
    services.Step();
    EXPECT_EQ(speak(), all);
    EXPECT_EQ(speak(), none);
    // At weekend 8 the clock reaches the very hour at which the battle under the wrong clock was
    // begun, and the player must have a running battle there too.
    for (int weekend = 0; weekend < 10; ++weekend, now += week) {
        clans.battles.Begin();
        EXPECT_TRUE(clans.battles.IsOn(clans.players.Find(me)->battle)) << weekend;
    }
}

TEST_F(ClansThatLastTest, PointsAndPrizesOfABattleAreKeptForWeeks) {
    const std::string leader = Newcomer(), me = Newcomer(), clan = Found(leader);
    Found(Newcomer());
    ASSERT_TRUE(Join(me, clan));
    now = saturday + hour;
    Win(me);
    const std::int64_t battle = clans.players.Find(me)->battle;
    now = saturday + 3 * day;
    clans.members.Delete({.leaderId = leader, .clanId = clan});
    // A request on each day gives the services occasion to clear away old data, while the clan
    // itself is already deleted. Its points and the unclaimed prize must outlast that.
    for (now += day; now < saturday + 9 * week; now += day)
        clans.Counters({.playerId = leader});
    EXPECT_EQ(PointsOf(clan, battle), 25);
    EXPECT_TRUE(clans.battles.Reward({.playerId = me, .battleId = battle}).done);
}

TEST_F(ClansThatLastTest, NoClanFightsAlone) {
    // Each clan has a single player, so counting players by battle counts clans. Thirteen must be
    // split into 6 and 7; filling one battle after the other could leave a clan without a rival.
    for (int i = 0; i < 13; ++i)
        Found(Newcomer());
    now = saturday + hour;
    clans.battles.Begin();
    std::map<std::int64_t, int> sizes;
    for (const Player& player : clans.players.Where("true"))
        ++sizes[player.battle];
    ASSERT_EQ(sizes.size(), 2u);
    EXPECT_EQ(sizes.begin()->second, 6);
    EXPECT_EQ(sizes.rbegin()->second, 7);
}

TEST_F(ClansThatLastTest, AnActiveMemberReplacesAnAbsentLeader) {
    const std::string founder = Newcomer(), clan = Found(founder, false);
    std::vector<std::string> people;  // in the order in which they joined
    for (int i = 0; i < 4; ++i) {
        now += hour;
        people.push_back(Newcomer());
        Join(people.back(), clan);
        // The clan isn't public, so Join gives no role yet, and this first promotion accepts the
        // player as a plain member.
        clans.members.Promote({{}, people.back(), founder, clan});
    }
    // A second promotion gives these two role 2. Both could follow the founder, but people[2]
    // joined an hour before people[3].
    clans.members.Promote({{}, people[2], founder, clan});
    clans.members.Promote({{}, people[3], founder, clan});
    Player invented = *clans.players.Find(people[0]);
    invented.isInvented = true;
    clans.players.Put(invented);
    // Moves the clock by half days and lets only the given people ask for their counters, which
    // marks them as seen. Whoever isn't named grows absent.
    const auto live = [&](double days, const std::set<int>& who) {
        for (double end = now + days * day; now < end; now += 12 * hour)
            for (const int one : who)
                clans.Counters({.playerId = people[one]});
    };
    // After 29 days without the founder nothing has changed. Two more days make 31, and then he
    // loses the lead.
    live(29, {0, 1, 2, 3});
    EXPECT_EQ(RoleOf(founder), 3);
    live(2, {0, 1, 2, 3});
    EXPECT_EQ(RoleOf(people[2]), 3) << "he helps to lead, and is there longest";
    EXPECT_EQ(RoleOf(founder), 2);
    EXPECT_EQ(clans.chat.lines.Count("type = 309 and player_id = ? and admin_id = ?", people[2], founder), 2)
        << "once as an officer, and once as the leader";
    // The founder and both officers are now absent for 31 days, so the lead falls to people[1],
    // although he is only a plain member.
    live(31, {0, 1});
    EXPECT_EQ(RoleOf(people[1]), 3) << "the others are away, and an invented one leads no players";
    // For 70 days only the invented player shows up. people[1] keeps the lead in spite of his
    // absence, since nobody who may follow him is active, and he can still accept a guest.
    live(70, {0});
    EXPECT_EQ(RoleOf(people[1]), 3);
    const std::string guest = Newcomer();
    Join(guest, clan);
    EXPECT_TRUE(clans.members.Promote({{}, guest, people[1], clan}).done);
}

TEST_F(ClansThatLastTest, ARequestForGiftsClosesWhenItsPlayerLeavesTheClan) {
    const std::string leader = Newcomer(), me = Newcomer(), clan = Found(leader);
    ASSERT_TRUE(Join(me, clan));
    clans.warehouse.Request({.playerId = me, .resourceId = gold, .value = 200});
    const remote::SendResource gift{.playerId = leader,
                                    .requestId = std::to_string(clans.chat.lines.Where("type = 305").at(0).item.id),
                                    .resourceId = gold,
                                    .value = 20};
    clans.warehouse.Give(gift);
    Leave(me);
    EXPECT_THROW(clans.warehouse.Give(gift), Refusal);
    // Only 20 of the 200 had been given, so equal numbers don't mean that the wish was filled. A
    // request is open while its current value is below its value, and closing it makes the two
    // equal.
    const remote::ClanChatFeedInfo wish = clans.chat.lines.Where("type = 305").at(0).item.info;
    EXPECT_EQ(wish.value, wish.currentValue) << "the request is closed";
    EXPECT_EQ(clans.warehouse.Check({.playerId = me}).requests.size(), 1u) << "he keeps what he was given";
}

TEST_F(ClansThatLastTest, AfterARestorationALateGiftAnswersNoNewRequest) {
    const std::string giver = Newcomer(), clan = Found(giver);
    const auto ask = [&] {
        const std::string player = Newcomer();
        Join(player, clan);
        clans.warehouse.Request({.playerId = player, .resourceId = gold, .value = 200});
        return clans.chat.lines.Where("type = 305 order by id desc").at(0).item.id;
    };
    const std::int64_t before = ask(), lost = ask();
    services.store.Run("delete from timeline where id > ?", before);
    // SQLite keeps the highest id given out for an AUTOINCREMENT table in sqlite_sequence. Setting
    // it back, as a restored copy of the store would, lets new lines take the deleted ids again,
    // so a late gift could reach a stranger's request.
    services.store.Run("update sqlite_sequence set seq = ? where name = 'timeline'", before);
    now += minute;
    ask();
    EXPECT_THROW(
        clans.warehouse.Give({.playerId = giver, .requestId = std::to_string(lost), .resourceId = gold, .value = 20}),
        Refusal);
}

TEST_F(ClansThatLastTest, SimultaneousDecisionsOfTwoLeadersDoNotUndoEachOther) {
    const std::string leader = Newcomer(), clan = Found(leader);
    Clans::Kept home = *clans.clans.Find(clan);
    home.points = 9;
    clans.clans.Put(home);
    clans.perks.Learn({.playerId = leader, .perkId = 0, .seenLevel = 0});
    // Both leaders saw level 0. The first has already learned the skill, which took the points
    // from 9 to 8, so the second is refused and doesn't pay for another level.
    EXPECT_THROW(clans.perks.Learn({.playerId = leader, .perkId = 0, .seenLevel = 0}), Refusal);
    EXPECT_EQ(clans.clans.Find(clan)->points, 8);
    clans.perks.Learn({.playerId = leader, .perkId = 1});
    // The list must show the level of each learned skill as the leader saw it. This one lacks perk
    // 1 and is refused; the complete one is accepted in any order and brings the points back to 9.
    EXPECT_THROW(clans.perks.Forget({.playerId = leader, .seen = {{0, 1}}}), Refusal);
    EXPECT_TRUE(clans.perks.Forget({.playerId = leader, .seen = {{1, 1}, {0, 1}}}).done);
    EXPECT_EQ(clans.chat.lines.Count("type = 320 and points = 9"), 1) << "the others hear where their skills are";

    // Both leaders start from the same profile and change one field each. Only what differs from
    // `seen` may be written: storing the second profile as a whole would undo the new
    // JoinRequirement.
    const remote::ClanProfile seen = *clans.clans.Find(clan);
    remote::ClanProfile first = seen, second = seen;
    first.JoinRequirement = 150;
    second.Description = "1. Be kind\n\n2. Give cards";
    clans.Update({.leaderId = leader, .clanId = clan, .clan = first, .seen = seen});
    clans.Update({.leaderId = leader, .clanId = clan, .clan = second, .seen = seen});
    EXPECT_EQ(clans.clans.Find(clan)->JoinRequirement, 150);
    EXPECT_EQ(clans.clans.Find(clan)->Description, "1. Be kind\n2. Give cards");
}

// Players who come and go, play at odd hours, report victories late, lose answers, and are away for weeks.
class ClanYearTest : public ClansThatLastTest {
protected:
    // What the game on one phone knows. It learns about its clan through answers, so it can lag
    // behind the services.
    struct Phone {
        std::string id;
        double awayUntil = 0, purse = 1'000;
        std::vector<double> untold;           // when the unreported victories were won
        std::map<std::string, double> gifts;  // noted, but not taken yet
        // The last clan battle in which the player has fought, as far as this phone knows, and his clan at that time.
        std::int64_t foughtIn = 0;
        std::string foughtFor;
        std::int64_t lastChest = 0, lastPrize = 0;
        std::map<std::int64_t, std::string> promised;  // the clan that may owe him a chest, for each weekend
        // Both sets hold weekends, not battles, so a second chest or prize for the same weekend
        // shows up as a failed insert, even if it comes from another battle.
        std::set<std::int64_t> chests, prizes;
    };

    ClanYearTest() {
        for (int i = 0; i < 22; ++i)
            phones.push_back({.id = Newcomer()});
        // phones[0] founds homes[0], which isn't public; phones[20] and phones[21] found the two
        // public ones. Phones 1 to 19 then enter homes[0], which makes twenty friends.
        for (int i = 0; i < 3; ++i)
            homes.push_back(Found(phones[i == 0 ? 0 : 19 + i].id, i != 0));
        for (int i = 1; i < 20; ++i)
            LetIn(phones[i].id, homes[0]);
        leader = phones[0].id;
    }
    bool Chance(double often) { return dice.Unit() < often; }
    // Integer division drops the last five digits, so battles 300,002 and 300,007 both belong to
    // weekend 3.
    static std::int64_t Weekend(std::int64_t battle) { return battle / 100'000; }
    Player There(const Phone& phone) { return *clans.players.Find(phone.id); }
    // Looks for a line dated this very second, so it must be called before the clock moves on.
    void Heard(const std::string& clan, FeedType type, const std::string& player) {
        EXPECT_GT(clans.chat.lines.Count("clan_id = ? and type = ? and player_id = ? and date = ?", clan,
                                         static_cast<int>(type), player, clans.Now()),
                  0)
            << "the chat does not tell of " << static_cast<int>(type);
    }

    // A public clan gives a role at once, and nothing is left to do. Otherwise the clan's leader
    // accepts the applicant, and the chat must tell of it.
    void LetIn(const std::string& player, const std::string& clan) {
        if (!Join(player, clan) || RoleOf(player) > 0)
            return;
        for (const Player& host : clans.players.Where("clan_id = ? and role = 3", clan))
            if (clans.members.Promote({{}, player, host.id, clan}).done)
                Heard(clan, FeedType::UserAccepted, player);
    }

    // Stored victories are told first, so that the state read afterwards includes them. If the
    // player's battle or clan has changed, the old battle's prizes are tried for before foughtIn
    // is overwritten with the current battle.
    void Open(Phone& phone) {
        Tell(phone);
        clans.Counters({.playerId = phone.id});
        const remote::ClanUserAnswer own = clans.ViewUser({.playerId = phone.id, .askingId = phone.id});
        const bool isMember = own.user && own.user->Role > ClanRole::None;
        const std::string clan = isMember ? own.user->ClanId : "";
        const std::int64_t battle = isMember ? own.user->BattleId : -1;
        if (!phone.foughtFor.empty() && (battle != phone.foughtIn || clan != phone.foughtFor) && TakePrizes(phone))
            phone.foughtFor.clear();
        if (battle > 0) {
            phone.foughtIn = battle;
            phone.foughtFor = clan;
            phone.promised[Weekend(battle)] = clan;
            TakePrizes(phone);
        }
        TakeGifts(phone);
    }
    void Tell(Phone& phone) {
        std::vector<double> again;
        for (const double won : phone.untold) {
            Win(phone.id, won);
            const std::int64_t battle = There(phone).battle;
            // This is the test's own version of the rule: a victory counts if it was won from
            // StartDate to LastVictory and told no later than EndDate. The long test compares
            // these sums with the battles.
            if (battle > 0 && Told(battle).StartDate <= won && won <= Told(battle).LastVictory &&
                now <= Told(battle).EndDate)
                points[battle][phone.id] += 25;
        }
        phone.untold.clear();
    }
    // Returns true once nothing is left to take from the battle. False means that it still runs or
    // that an answer was lost, so the caller has to try again.
    bool TakePrizes(Phone& phone) {
        const std::int64_t battle = phone.foughtIn;
        const remote::Battle told = Told(battle);
        if (now <= told.EndDate)
            return false;
        if (phone.lastChest < battle && PointsOf(phone.foughtFor, battle) > 0) {
            EXPECT_TRUE(phone.chests.insert(Weekend(battle)).second);
            phone.lastChest = battle;
        }
        const std::vector<remote::ClanUser> best = clans.battles.Best({.battleId = battle}).users;
        // This is the player's rank counted from 0, or the length of the list if he isn't in it.
        // With two heroes an absent player gets 2, which passes own < 3 and is stopped by the
        // comparison with the size.
        const auto own = std::ranges::find(best, phone.id, &remote::ClanUser::Id) - best.begin();
        if (phone.lastPrize < battle && own < 3 && own < std::ssize(best)) {
            EXPECT_TRUE(clans.battles.Reward({.playerId = phone.id, .battleId = battle}).done);
            if (Chance(0.2))
                return false;  // the answer was lost, so the game asks again
            EXPECT_TRUE(phone.prizes.insert(Weekend(battle)).second);
            phone.lastPrize = battle;
        }
        return true;
    }
    // Gifts are noted by id, so one that is reported twice is held once. If the answer to Grab is
    // lost, the notes stay and the same ids are sent again next time; the purse grows only when an
    // answer arrives.
    void TakeGifts(Phone& phone) {
        for (const auto& [id, request] : clans.warehouse.Check({.playerId = phone.id}).requests)
            for (const remote::IncomingDonation& gift : request.donations)
                phone.gifts[gift.id] = gift.value;
        remote::GrabIncomingDonations grab{.playerId = phone.id};
        for (const auto& [id, value] : phone.gifts)
            grab.donationIds.push_back(id);
        EXPECT_TRUE(clans.warehouse.Grab(grab).done);
        if (Chance(0.2))
            return;
        for (const auto& [id, value] : std::exchange(phone.gifts, {}))
            phone.purse += value;
    }

    void Live(Phone& phone) {
        const int victories = Chance(0.4) ? dice.Range(1, 4) : 0;
        for (int i = 0; i < victories; ++i)
            phone.untold.push_back(now - i * 5 * minute);
        if (Chance(0.2))
            return;  // no network
        Open(phone);
        const Player player = There(phone);
        if (player.clanId.empty())
            return LetIn(phone.id, homes[Chance(0.7) ? 0 : dice.Range(0, static_cast<int>(homes.size()))]);
        if (player.role == 0)
            return;
        if (Chance(0.2))
            clans.warehouse.Request({.playerId = phone.id, .resourceId = gold, .value = 200});
        // Answers at most one open request, made by another player of the clan in the last 20
        // hours. The gold leaves the purse only after Give has succeeded, because a refusal skips
        // the subtraction.
        for (const ClanChat::Line& wish : clans.chat.lines.Where(
                 "clan_id = ? and type = 305 and cur_value < value and player_id <> ? and date > ? limit 1",
                 player.clanId, phone.id, clans.Now() - 20 * static_cast<std::int64_t>(hour)))
            try {
                clans.warehouse.Give(
                    {.playerId = phone.id, .requestId = std::to_string(wish.item.id), .resourceId = gold, .value = 20});
                phone.purse -= 20;
            } catch (const Refusal&) {  // the player may have given four times already
            }
        if (player.role < 3 && Chance(0.03))
            Part(phone, player);
        if (player.role == 3 && Chance(0.02))
            for (const Player& other : clans.players.Where("clan_id = ? and role = 1 limit 1", player.clanId)) {
                clans.members.Kick({{}, other.id, player.id, player.clanId});
                Heard(player.clanId, FeedType::UserKicked, other.id);
            }
    }
    // The player first takes the prizes that are ready, and gives up those of a battle that still runs.
    void Part(Phone& phone, const Player& player) {
        // Leaving during a battle gives up the claim to its chest, so the weekend is struck from
        // promised. After EndDate TakePrizes returns false only for a lost answer, so repeating it
        // soon succeeds.
        if (!phone.foughtFor.empty()) {
            if (now <= Told(phone.foughtIn).EndDate)
                phone.promised.erase(Weekend(phone.foughtIn));
            else
                while (!TakePrizes(phone)) {
                }
        }
        phone.foughtFor.clear();
        Leave(phone.id);
        Heard(player.clanId, FeedType::UserLeft, phone.id);
    }

    void CheckLeader() {
        // This local `now` is the leader's row and hides the clock of the same name, so the time
        // below comes from clans.Now().
        const Player now = clans.players.Where("clan_id = ? and role = 3", homes[0]).at(0);
        if (now.id != leader) {
            EXPECT_GT(clans.chat.lines.Count("clan_id = ? and type = ? and player_id = ? and admin_id = ?", homes[0],
                                             static_cast<int>(FeedType::UserPromoted), now.id, leader),
                      0);
            leader = now.id;
            ++leaders;
        }
        EXPECT_GT(now.seen, clans.Now() - 31 * static_cast<std::int64_t>(day));
    }

    std::vector<Phone> phones;
    std::vector<std::string> homes;
    // Each player's points by battle, as the phones have reported them.
    std::map<std::int64_t, std::map<std::string, int>> points;
    engine::Random dice{11};
    std::string leader;
    int leaders = 0;
};

TEST_F(ClanYearTest, TwentyFriendsPlayForFortyWeeks) {
    for (const double end = now + 40 * week; now < end;) {
        // A round takes 8 hours and 22 minutes, since each of the 22 phones adds a minute. The
        // visits therefore drift through the day instead of falling on fixed hours.
        now += 8 * hour;
        Store::Change together(services.store);  // one change for all players makes the test faster
        for (Phone& phone : phones) {
            now += minute;
            if (now < phone.awayUntil)
                continue;
            if (Chance(0.005))
                phone.awayUntil = now + dice.Range(5, 60) * day;
            else if (Chance(0.5))
                Live(phone);
        }
        CheckLeader();
        // An absence of 50 days is longer than CheckLeader accepts, so another member has to take
        // over in the meantime.
        if (Chance(0.01))
            std::ranges::find(phones, leader, &Phone::id)->awayUntil = now + 50 * day;
        together.Keep();
    }
    // The rounds end between Friday at 23:00 and Saturday at 7:22. Five days later it is Wednesday
    // or Thursday, so even a battle begun on that Saturday has been settled.
    now += 5 * day;
    // One answer in five is lost, so a single visit may leave something behind. After twenty
    // visits the chance of that is about 0.2 to the power of 20 for each gift or prize.
    for (int i = 0; i < 20; ++i)
        for (Phone& phone : phones)
            Open(phone);

    double all = 0;
    std::size_t chests = 0, prizes = 0;
    for (const Phone& phone : phones) {
        all += phone.purse;
        chests += phone.chests.size();
        prizes += phone.prizes.size();
        // Works out from the battles which weekends owe this player a chest: those on which the
        // clan he fought for has points. His own book must list exactly these.
        std::set<std::int64_t> promised;
        for (const auto& [weekend, clan] : phone.promised)
            for (const auto& [battle, won] : points)
                if (Weekend(battle) == weekend && PointsOf(clan, battle) > 0)
                    promised.insert(weekend);
        EXPECT_EQ(phone.chests, promised) << phone.id;
    }
    // A gift takes 20 from one purse and adds 20 to another, so the total returns to 22,000 once
    // everything given has been taken exactly once.
    EXPECT_EQ(all, 22 * 1'000) << "no gift is lost, and none comes twice";
    EXPECT_GT(clans.warehouse.gifts.Count("true"), 0);
    for (const auto& [battle, won] : points) {
        double sum = 0, told = 0;
        for (const auto& [player, own] : won)
            sum += own;
        for (const remote::BattleClanData& clan : Told(battle).clansData)
            told += clan.Score;
        EXPECT_EQ(told, sum) << "every victory counts";
    }
    // These lower bounds make sure that enough has happened for the comparisons above to mean
    // something; they would also hold in a year without any victories or prizes.
    EXPECT_GT(chests, 400u);
    EXPECT_GT(prizes, 60u);
    EXPECT_GT(leaders, 1);
}

}  // namespace
}  // namespace services
