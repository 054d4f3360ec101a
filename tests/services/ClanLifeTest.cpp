/*
 * Simulates forty players in two clans for four weeks against the local services, with a clock
 * that the test moves itself. Each player has a device with gold in memory and on disk, which can
 * fall behind the server when an answer is lost or the game is killed. Each hour, random players
 * fight, trade gifts, moderate or cheat. After every 24 rounds, Check counts all gold and clan
 * points, and CheckBattle compares battle scores and rewards.
 */
#include <gmock/gmock.h>
#include <map>
#include <nlohmann/json.hpp>
#include <optional>
#include <set>
#include <utility>

#include "engine/base/Random.h"
#include "engine/data/Records.h"
#include "engine/data/Secrets.h"
#include "services/GameServer.h"
#include "services/LocalServices.h"
#include "services/clans/Clans.h"
#include "tests/folder/TestRun.h"

namespace services {
namespace {

using remote::ClanRole;

constexpr double hour = 3600, day = 24 * hour;
constexpr std::int64_t gold = -1;

// Forty players and their devices. Some answers get lost, some games are killed meanwhile, and every fifth player tries
// forbidden things.
class ClanLifeTest : public testing::Test {
protected:
    struct Database {
        double gold = 1'000;
        std::set<std::string> taken;
        std::map<std::string, double> noted;  // gifts that he is about to take
        // The gift that he is sending, and how many gifts he had given before.
        std::optional<std::pair<double, std::int64_t>> aside;
    };
    // `now` is the device's memory and `saved` its disk. A step that has to survive a killed game
    // must copy `now` to `saved` before it asks the server.
    struct Member {
        std::string id;
        Database now, saved;
        bool isHostile = false;
    };

    ClanLifeTest() {
        run.singles.Put(
            std::make_unique<engine::Secrets>(run.folder.Path() / "secrets.json", engine::Secrets::Missing::Create));
        for (int i = 0; i < 40; ++i) {
            // Players 4, 9, 14 and so on are the hostile ones, eight in all.
            members.push_back({.id = game.Create({}).id, .isHostile = i % 5 == 4});
            game.Update({.id = members.back().id, .nick = "Player " + std::to_string(i)});
        }
        // The first two players lead one clan each; the others have to join later.
        for (int i = 0; i < 2; ++i)
            homes.push_back(
                clans.Create({.leaderId = members[i].id, .clan = {.Title = "Clan " + std::to_string(i)}}).Id);
    }

    bool Chance(double often) { return dice.Unit() < often; }
    // The upper end of Range is excluded, or this index could run past the last member.
    Member& Anybody() { return members[dice.Range(0, static_cast<int>(members.size()))]; }
    Player Now(const Member& member) { return *clans.players.Find(member.id); }
    template <class Work>
    bool Try(Work work) {
        // The change is kept only if the work gets through. A Refusal jumps over Keep and becomes
        // false, while other exceptions pass on and fail the test.
        try {
            Store::Change change(services.store);
            work();
            change.Keep();
            return true;
        } catch (const Refusal&) {
            return false;
        }
    }

    void Live(Member& member) {
        // A copy from before this turn. Give relies on it, because it needs the number of gifts
        // given before the new one.
        const Player player = Now(member);
        if (player.clanId.empty()) {
            if (Chance(0.3))
                Try([&] { clans.members.Join({.playerId = member.id, .clanId = homes[dice.Range(0, 2)]}); });
            return;
        }
        Fight(member, player);
        Give(member, player);
        Take(member);
        if (Chance(0.1))
            Try([&] { clans.warehouse.Request({.playerId = member.id, .resourceId = gold, .value = 200}); });
        if (Chance(0.01) && player.role < static_cast<int>(ClanRole::Administrator))
            Try([&] { clans.members.Leave({.playerId = member.id, .clanId = player.clanId}); });
        if (Chance(0.05))
            Try([&] {
                clans.members.Ping({.playerId = Anybody().id, .senderId = member.id, .clanId = player.clanId});
            });
        if (Chance(0.2))
            Try([&] { clans.perks.Learn({.playerId = member.id, .perkId = dice.Range(0, 5)}); });
        if (Chance(0.002))
            Try([&] { clans.perks.Forget({.playerId = member.id}); });
        if (Chance(0.05))
            Moderate(member, player);
        if (Chance(0.02))
            ShowBadge(member);
    }
    void Fight(Member& member, const Player& player) {
        if (!Chance(0.3))
            return;
        // Six of ten fights win 25 points and the others lose 25, so scores rise by 5 per fight on
        // average.
        game.Finish({.playerId = member.id, .points = player.score + (Chance(0.6) ? 25 : -25)});
        // The clans hear a claimed score of 1e9, which has nothing to do with the points just told
        // to the game server.
        clans.Score({.playerId = member.id, .clanId = player.clanId, .score = 1e9});
    }
    // Kills the game now and then. The device then only knows what was saved.
    bool IsKilled(Member& member) {
        const bool isKilled = Chance(0.1);
        if (isKilled)
            member.now = member.saved;
        return isKilled;
    }
    // The giver pays first, and the payment and the gift are saved together. If no answer comes, the game checks how
    // many gifts he has given in all.
    void Give(Member& member, const Player& player) {
        // An earlier gift without an answer is settled first, because there is room for only one
        // at a time.
        Settle(member);
        for (const ClanChat::Line& wish : clans.chat.lines.Where(
                 "clan_id = ? and type = 305 and cur_value < value order by id desc limit 1", player.clanId)) {
            // A gift of -500 would raise the giver's gold by 500 at first. The server has to
            // refuse it; his count of gifts then stays the same, and Settle adds -500 again.
            const double value = member.isHostile && Chance(0.5) ? -500 : 20;
            if (member.now.gold < value)
                return;
            member.now.gold -= value;
            member.now.aside = {value, player.given};
            member.saved = member.now;
            Try([&] {
                clans.warehouse.Give({.playerId = member.id,
                                      .requestId = std::to_string(wish.item.id),
                                      .resourceId = gold,
                                      .value = value});
            });
            // Without an answer the payment stays aside until the next call of Give settles it.
            if (!IsKilled(member) && Chance(0.8))
                Settle(member);
        }
    }
    void Settle(Member& member) {
        if (!member.now.aside)
            return;
        const auto [value, before] = *std::exchange(member.now.aside, {});
        // An unchanged count means that the gift never arrived, so the payment comes back. With
        // 100 gold and 3 gifts so far, giving 20 leaves 80; a count of 4 keeps it at 80, and a
        // count of 3 restores 100.
        if (Now(member).given == before)
            member.now.gold += value;
        member.saved = member.now;
    }
    // The game notes the gifts before it takes them, and asks again if no answer comes.
    void Take(Member& member) {
        // Notes are stored by the gift's id, so hearing of the same gift again doesn't count it
        // twice.
        for (const auto& [id, request] : clans.warehouse.Check({.playerId = member.id}).requests)
            for (const remote::IncomingDonation& gift : request.donations)
                member.now.noted[gift.id] = gift.value;
        // Saved before the server is asked: if the game dies after Grab, the notes are the only
        // trace of gold that the server already considers taken.
        member.saved = member.now;
        remote::GrabIncomingDonations grab{.playerId = member.id};
        for (const auto& [id, value] : member.now.noted)
            grab.donationIds.push_back(id);
        if (IsKilled(member))
            return;
        // Must also succeed for gifts that were taken earlier, because the notes stay until an
        // answer has arrived.
        EXPECT_TRUE(clans.warehouse.Grab(grab).done);
        if (Chance(0.2) || IsKilled(member))
            return;
        // Emptying the notes and adding the gold happen together and are saved together, so a
        // killed game can't do only one of them.
        for (const auto& [id, value] : std::exchange(member.now.noted, {})) {
            EXPECT_TRUE(member.now.taken.insert(id).second) << "a gift comes once";
            member.now.gold += value;
        }
        member.saved = member.now;
    }
    void ShowBadge(const Member& member) {
        const remote::SendBadge badge{.playerId = member.id, .badgeId = "player_smile", .badgeLevel = dice.Range(1, 4)};
        for (int heard = 0; heard < 2; ++heard)  // asks twice, as if the first answer was lost
            Try([&] { clans.chat.Show(badge); });
    }
    void Moderate(Member& member, const Player& own) {
        const Player other = Now(Anybody());
        // Worked out from both roles before the deed, since the deed may change them.
        const bool below = other.clanId == own.clanId && other.role < own.role && own.role >= 2;
        const auto about = [&](auto command) {
            command.playerId = other.id;
            command.moderatorId = own.id;
            command.clanId = own.clanId;
            return command;
        };
        const int deed = dice.Range(0, 3);
        const bool isDone = Try([&] {
            if (deed == 0)
                clans.members.Kick(about(remote::KickFromClan()));
            else if (deed == 1)
                clans.members.Promote(about(remote::PromoteUser()));
            else
                clans.members.Demote(about(remote::DemoteUser()));
        });
        // Goes one way only: a forbidden deed must be refused, but a permitted one may be refused
        // for other reasons.
        EXPECT_TRUE(below || !isDone) << own.role << " about " << other.role;
        // Counts per moderator and day, and only players with a role above 0, not those who merely
        // asked to join.
        if (isDone && deed == 0 && other.role > 0)
            EXPECT_LE(++kicks[own.id + " " + std::to_string(static_cast<int>(now / day))], clans.members.kicksADay);
    }
    void Cheat(const Member& cheat) {
        // The cheat may by chance hold the rights for a deed, so each check below first asks
        // whether it is permitted and demands a refusal only if not.
        const Player own = Now(cheat), other = Now(Anybody());
        const std::string clan = other.clanId.empty() ? homes[0] : other.clanId;
        const bool isThere = own.clanId == clan && own.role > 0, moderates = own.clanId == clan && own.role >= 2;
        EXPECT_TRUE(moderates || !Try([&] { clans.chat.Pin({.playerId = own.id, .clanId = clan, .timelineId = 1}); }));
        EXPECT_TRUE(moderates ||
                    !Try([&] { clans.Update({.leaderId = own.id, .clanId = clan, .clan = {.Title = "Mine now"}}); }));
        EXPECT_TRUE(own.role == 3 || !Try([&] { clans.members.Delete({.leaderId = own.id, .clanId = clan}); }));
        EXPECT_TRUE(isThere || !Try([&] { clans.chat.Timeline({.playerId = own.id, .clanId = clan}); }));
        EXPECT_TRUE(own.role >= 2 || !Try([&] { clans.perks.Learn({.playerId = own.id, .perkId = 0}); }));
        // Tries to take a waiting gift that was meant for somebody else.
        for (const Warehouse::Gift& gift :
             clans.warehouse.gifts.Where("requester_id <> ? and not taken limit 1", own.id))
            EXPECT_FALSE(
                Try([&] { clans.warehouse.Grab({.playerId = own.id, .donationIds = {std::to_string(gift.id)}}); }));
    }

    void Check() {
        double all = 0;
        for (const Member& member : members) {
            // Gold can be in four places, and each coin has to be counted in exactly one: on a
            // device, set aside for a gift that didn't arrive, noted but already taken, or waiting
            // on the server.
            all += member.now.gold;
            if (member.now.aside && Now(member).given == member.now.aside->second)
                all += member.now.aside->first;
            for (const auto& [id, value] : member.now.noted)
                if (const auto gift = clans.warehouse.gifts.Find(std::stoll(id)); !gift || gift->taken)
                    all += value;
        }
        for (const Warehouse::Gift& gift : clans.warehouse.gifts.Where("not taken"))
            all += gift.value;
        EXPECT_DOUBLE_EQ(all, 40 * 1'000) << "nobody prints gold, and none is lost";
        for (const std::string& home : homes) {
            const remote::Clan clan = clans.View({.clanId = home}).clan;
            EXPECT_EQ(clan.Amount, clans.players.Count("clan_id = ? and role > 0", home));
            EXPECT_EQ(clans.players.Count("clan_id = ? and role = 3", home), 1);
            int learned = clans.clans.Find(home)->points;
            for (const remote::GamePerk& perk : *clan.Perks) {
                EXPECT_LE(perk.level, clans.perks.maxLevel);
                // Level n has cost 1 + 2 + ... + n points, so a perk at level 3 stands for 6.
                // Together with the unspent points this gives all that the clan has earned, which
                // mustn't shrink even when perks are forgotten.
                learned += perk.level * (perk.level + 1) / 2;
            }
            EXPECT_GE(learned, earned[home]) << "points are spent, never lost";
            earned[home] = learned;
        }
    }
    void CheckBattle() {
        std::set<std::int64_t> battles;
        for (const Member& member : members)
            battles.insert(Now(member).battle);
        // -1 marks players without a battle.
        battles.erase(-1);
        for (const std::int64_t battle : battles) {
            const remote::Battle told = *clans.battles.Info({.battleId = battle}).battle;
            double points = 0, won = 0;
            for (const remote::BattleClanData& clan : told.clansData)
                points += clan.Score;
            for (const remote::ClanUser& user : clans.battles.Best({.battleId = battle}).users)
                won += user.BattleScore;
            EXPECT_GE(points, won) << "members who left took no points from their clan";
            EXPECT_GT(won, 0);
            int heroes = 0;
            for (const Member& member : members)
                heroes += clans.battles.Reward({.playerId = member.id, .battleId = battle}).done;
            // Exactly three players are rewarded, and only once the battle is over. Asking on a
            // later day has to give the same number.
            EXPECT_EQ(heroes, now > static_cast<double>(told.EndDate) ? 3 : 0);
            // Counts a battle again on each day on which it is seen, so this isn't the number of
            // different battles.
            ++fought;
        }
    }

    engine::TestRun run{"content"};
    // Declared before the services, whose clock reads this field at each call; raising it is all
    // it takes to let time pass.
    double now = 1'735'948'800 + 53 * 7 * day - 2 * day;  // a Thursday
    LocalServices services{[this] { return now; }};
    GameServer& game = dynamic_cast<GameServer&>(services.Of("game"));
    Clans& clans = dynamic_cast<Clans&>(services.Of("clans"));
    // The fixed seed makes each run roll the same dice. One more or one fewer roll anywhere
    // changes everything after it.
    engine::Random dice{7};
    std::vector<Member> members;
    std::vector<std::string> homes;
    std::map<std::string, int> earned, kicks;
    int fought = 0;
};

TEST_F(ClanLifeTest, FortyMembersPlayForFourWeeks) {
    for (int hours = 1; hours <= 28 * 24; ++hours) {
        now += hour;
        for (Member& member : members) {
            // Forty members add 200 seconds to each hour, so 24 rounds last 25 hours and 20
            // minutes by this clock.
            now += 5;
            if (Chance(0.3))
                Live(member);
            if (member.isHostile && Chance(0.05))
                Cheat(member);
        }
        if (hours % 24 == 0) {
            Check();
            CheckBattle();
        }
    }
    // These minimums show that battles, gifts and perks really took place; without them, an idle
    // simulation would pass, too.
    EXPECT_GT(fought, 4);
    EXPECT_GT(clans.warehouse.gifts.Count("true"), 50);
    EXPECT_GT(earned[homes[0]] + earned[homes[1]], 3);
    EXPECT_FALSE(clans.View({.clanId = homes[0]}).badges->empty());
    std::set<std::string> told;
    for (const ClanChat::Line& line : clans.chat.lines.Where("badge_id = 'player_smile'"))
        EXPECT_TRUE(told.insert(line.clanId + line.item.playerId + " " + std::to_string(line.item.info.level)).second);
}

}  // namespace
}  // namespace services
