/*
 * Checks how the clan services answer commands that are repeated, outdated, excessive or signed
 * with the wrong key. The fixture founds one clan with a leader and adds a guest, who belongs to
 * no clan until a test lets him join. The tests call the services directly, read or change rows in
 * their tables, and move the shared clock `now` by hand, so that cooldowns and battles pass
 * without waiting. Begin rebuilds the services on the same folder, which shows what a restart
 * keeps or repairs. A command that is turned down either answers with done false or throws
 * Refusal, and the tests pin down which.
 */
#include <functional>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/data/Md5.h"
#include "engine/data/Secrets.h"
#include "remote/FormWriter.h"
#include "services/GameServer.h"
#include "services/LocalServices.h"
#include "services/clans/Clans.h"
#include "tests/folder/TestRun.h"

namespace services {
namespace {

using remote::ClanRole;

constexpr double minute = 60, hour = 60 * minute, day = 24 * hour;

class ClanTricksTest : public testing::Test {
protected:
    // The secrets are registered before Begin builds the services, and Begin must come before the
    // first Create, because it sets the pointers game and clans.
    ClanTricksTest() {
        run.singles.Put(
            std::make_unique<engine::Secrets>(run.folder.Path() / "secrets.json", engine::Secrets::Missing::Create));
        Begin();
        leader = game->Create({}).id;
        guest = game->Create({}).id;
        clan = clans->Create({.leaderId = leader, .clan = {.Title = "Owls"}}).Id;
    }
    // Starts or restarts the services on the same folder, so the stored rows outlive the objects.
    // The reset comes first because make_unique would otherwise build the new services while the
    // old ones still exist. Pointers into the old services are invalid afterwards, so game and
    // clans are set anew.
    void Begin() {
        services.reset();
        services = std::make_unique<LocalServices>([this] { return now; }, run.folder.Path() / "services");
        game = &dynamic_cast<GameServer&>(services->Of("game"));
        clans = &dynamic_cast<Clans&>(services->Of("clans"));
    }
    int RoleOf(const std::string& player) { return clans->players.Find(player)->role; }
    // Fills the three ids that the commands about a member share, with the leader as the one who
    // decides. A seenRole keeps its default unless the caller sets it.
    template <class C>
    C About(const std::string& player) {
        C command;
        command.playerId = player;
        command.moderatorId = leader;
        command.clanId = clan;
        return command;
    }

    // Fields are destroyed in reverse order, so the services go before the clock that their lambda
    // reads and before `run`, which owns their folder.
    engine::TestRun run{"content"};
    double now = 1'735'948'800 + 53 * 7 * day;  // a Saturday
    std::unique_ptr<LocalServices> services;
    GameServer* game = nullptr;
    Clans* clans = nullptr;
    std::string leader, guest, clan;
};

TEST_F(ClanTricksTest, APlayerWithAnOpenGameIsShownAsOnline) {
    clans->members.Join({.playerId = guest, .clanId = clan});
    const auto away = [&](const std::string& player) {
        return static_cast<std::int64_t>(now) - clans->players.Find(player)->seen;
    };
    // The guest asks for his counters 100 times in steps of 3 seconds. His stored time may lag
    // behind, but by less than a minute, so it need not be written at each request.
    for (int i = 0; i < 100; ++i) {
        now += 3;
        clans->Counters({.playerId = guest});
        ASSERT_LT(away(guest), 60);
    }
    // 100 steps of 3 seconds make 300: the guest's requests must not refresh the time of the
    // leader, who asks for nothing.
    EXPECT_EQ(away(leader), 300);
}

TEST_F(ClanTricksTest, ACalledMemberReadsTheCallInTheChat) {
    clans->members.Join({.playerId = guest, .clanId = clan});
    // The clock stands still between the two rounds, so the second call comes too early: it
    // answers done false and adds no second line to the chat.
    for (const bool isHeard : {true, false}) {
        EXPECT_EQ(clans->members.Ping({.playerId = guest, .senderId = leader, .clanId = clan}).done, isHeard);
        const auto calls = clans->chat.lines.Where("clan_id = ? and type = ?", clan,
                                                   static_cast<int>(remote::ClanChatFeedItemType::Message));
        ASSERT_EQ(calls.size(), 1u);
        EXPECT_EQ(calls.front().item.info.message, "@" + clans->players.Find(guest)->nick + "!");
    }
}

// The same command accepts and promotes a player, so it contains the role that the leader saw.
TEST_F(ClanTricksTest, AcceptingOrPromotingAPlayerTwiceHasNoFurtherEffect) {
    // In a clan that isn't public, Join leaves the guest waiting with role None, so there is
    // somebody to accept or turn down.
    Clans::Kept home = *clans->clans.Find(clan);
    home.IsPublic = false;
    clans->clans.Put(home);
    clans->members.Join({.playerId = guest, .clanId = clan});
    const auto about = [&]<class C>(C, ClanRole seen) {
        C command = About<C>(guest);
        command.seenRole = static_cast<int>(seen);
        return command;
    };
    const auto role = [&] { return static_cast<ClanRole>(RoleOf(guest)); };
    const remote::PromoteUser promote;
    // The first round takes the guest from None to Member. The second still says None, but he
    // already has the role to which that command leads, so it answers done and doesn't make him a
    // Moderator.
    for (int i = 0; i < 2; ++i) {
        EXPECT_TRUE(clans->members.Promote(about(promote, ClanRole::None)).done) << "the first answer may be lost";
        EXPECT_EQ(role(), ClanRole::Member);
    }
    EXPECT_FALSE(clans->members.Kick(about(remote::KickFromClan(), ClanRole::None)).done)
        << "somebody else has let him in";
    EXPECT_EQ(role(), ClanRole::Member);
    for (int i = 0; i < 2; ++i) {
        EXPECT_TRUE(clans->members.Promote(about(promote, ClanRole::Member)).done) << "as soon as he is in";
        EXPECT_EQ(role(), ClanRole::Moderator);
    }
    EXPECT_TRUE(clans->members.Demote(about(remote::DemoteUser(), ClanRole::Moderator)).done);
    // The guest is a Member again. That is neither the role which this command saw nor the one
    // above it, so it counts as outdated and changes nothing.
    EXPECT_FALSE(clans->members.Promote(about(promote, ClanRole::Moderator)).done);
    EXPECT_EQ(role(), ClanRole::Member);
}

TEST_F(ClanTricksTest, TheCountersShowEachChangeInAClan) {
    clans->members.Join({.playerId = guest, .clanId = clan});
    clans->warehouse.Request({.playerId = guest, .resourceId = -1, .value = 200});
    // The request adds a chat line of type 305, whose id the pin and the gift below refer to.
    const std::string wish = std::to_string(clans->chat.lines.Where("type = 305").at(0).item.id);
    const std::string other = game->Create({}).id, asks = game->Create({}).id;
    const auto heard = [&](const std::string& player) { return clans->Counters({.playerId = player}); };
    struct Deed {
        const char* name;
        std::function<void()> happens;
        std::function<bool(const remote::ClanCounters& before, const remote::ClanCounters& now)> isHeard;
    };
    const auto chat = [](const auto& before, const auto& now) { return now.chat != before.chat; };
    const auto people = [](const auto& before, const auto& now) { return now.clan != before.clan; };
    // The order matters: the gift answers the request made above, the other player joins while the
    // clan is still public and can win only after that, and the guest is sent away last because
    // his counters then name no clan.
    for (const Deed& deed : std::vector<Deed>{
             {"a word", [&] { clans->chat.Say({.senderId = leader, .message = "Hello"}); }, chat},
             {"a pin", [&] { clans->chat.Pin({.playerId = leader, .clanId = clan, .timelineId = std::stoll(wish)}); },
              chat},
             {"a gift",
              [&] { clans->warehouse.Give({.playerId = leader, .requestId = wish, .resourceId = -1, .value = 20}); },
              [&](const auto&before, const auto&now) {
                  return chat(before, now) && now.donations == before.donations + 1;
              }},
             {"another member", [&] { clans->members.Join({.playerId = other, .clanId = clan}); }, people},
             {"a knock",
              [&] {
                  Clans::Kept home = *clans->clans.Find(clan);
                  home.IsPublic = false;
                  clans->clans.Put(home);
                  clans->members.Join({.playerId = asks, .clanId = clan});
              },
              people},
             {"a promotion", [&] { clans->members.Promote(About<remote::PromoteUser>(guest)); },
              [](const auto&before, const auto&now) { return now.role == before.role + 1; }},
             {"a victory",
              [&] {
                  Player winner = *clans->players.Find(other);
                  clans->Count({winner, 25}, clans->Now());
              },
              [](const auto&before, const auto&now) { return now.battlePoints == before.battlePoints + 25; }},
             {"a word to the world", [&] { clans->world.Say({.senderId = other, .country = "de", .message = "Ahoy"}); },
              [](const auto&before, const auto&now) { return now.world != before.world; }},
             {"being sent away", [&] { clans->members.Kick(About<remote::KickFromClan>(guest)); },
              [](const auto&, const auto&now) { return now.clanId.empty(); }}}) {
        // Two readings 40 seconds apart must agree on the chat, or the mere passing of time could
        // be taken for the deed.
        const remote::ClanCounters before = heard(guest);
        now += 40;
        EXPECT_EQ(heard(guest).chat, before.chat) << "nothing has happened";
        deed.happens();
        EXPECT_TRUE(deed.isHeard(before, heard(guest))) << deed.name;
    }
    EXPECT_EQ(heard(asks).chat, 0) << "a player who only asks to join can't read the chat";
    EXPECT_EQ(heard(asks).clanId, clan);
}

TEST_F(ClanTricksTest, AKickedMemberMustAskToJoinAndCannotFloodTheChat) {
    clans->members.Join({.playerId = guest, .clanId = clan});
    clans->members.Kick(About<remote::KickFromClan>(guest));
    // The clan is still public, yet after the kick Join leaves the guest with role 0, so he has to
    // wait for a leader.
    clans->members.Join({.playerId = guest, .clanId = clan});
    EXPECT_EQ(RoleOf(guest), 0);
    now += 2 * day;
    // A new badge id in each round makes every announcement a different one. If all were kept, the
    // badges alone would leave 100 lines, far more than the limit below.
    for (int i = 0; i < 100; ++i) {
        clans->members.Leave({.playerId = guest, .clanId = clan});
        clans->members.Join({.playerId = guest, .clanId = clan});
        clans->chat.Show({.playerId = guest, .badgeId = "badge " + std::to_string(i), .badgeLevel = 1});
    }
    EXPECT_LT(clans->chat.lines.Count("clan_id = ?", clan), 40) << "the others still find what they have said";
}

TEST_F(ClanTricksTest, ALeaderCanKickManyInventedPlayersAtOnce) {
    const auto sendAway = [&](const std::string& player) {
        return clans->members.Kick(About<remote::KickFromClan>(player)).done;
    };
    const auto come = [&](int score) {
        const std::string one = game->Create({}).id;
        Player player = *clans->players.Find(one);
        player.score = score;
        clans->players.Put(player);
        EXPECT_TRUE(clans->members.Join({.playerId = one, .clanId = clan}).done);
        return one;
    };
    std::vector<std::string> friends, crowd;
    // The friends have a score of 125 and join now. The crowd consists of 12 players with 100 who
    // join now, and 12 with 125 who join two days later. Its 24 members are weak or have just
    // come, so sending them away must not use up the few kicks allowed against established
    // members.
    for (int i = 0; i < 12; ++i) {
        friends.push_back(come(125));
        crowd.push_back(come(100));
    }
    EXPECT_TRUE(sendAway(friends[11])) << "he has come today";
    now += 2 * day;
    for (int i = 0; i < 12; ++i)
        crowd.push_back(come(125));
    for (const std::string& one : crowd)
        EXPECT_TRUE(sendAway(one));
    // These five have 125 points and joined two days ago, so they do count. The sixth of their
    // kind, friends[5], is refused with an exception.
    for (int i = 0; i < 5; ++i)
        EXPECT_TRUE(sendAway(friends[i]));
    EXPECT_THROW(sendAway(friends[5]), Refusal) << "nobody ends a clan in one night";
}

TEST_F(ClanTricksTest, OnlyAKickedPlayerSeesWhoKickedHim) {
    clans->members.Join({.playerId = guest, .clanId = clan});
    clans->members.Push({.playerId = guest, .pushStatus = remote::PushType::Enabled});
    const auto seenBy = [&](const std::string& who) { return clans->ViewUser({.playerId = guest, .askingId = who}); };
    EXPECT_EQ(seenBy(leader).user->ClanId, clan);
    EXPECT_EQ(seenBy(leader).user->PushesStatus, remote::PushType::Disabled);
    EXPECT_EQ(seenBy(guest).user->PushesStatus, remote::PushType::Enabled);
    clans->members.Kick(About<remote::KickFromClan>(guest));
    EXPECT_EQ(seenBy(guest).kickerId, leader);
    EXPECT_EQ(seenBy(leader).status, remote::UserStatus::NoClan);
    // The joined text is empty only if all three strings are, so the leader learns neither the
    // former clan nor who kicked the guest.
    EXPECT_EQ(seenBy(leader).clanTitle + seenBy(leader).kickerId + seenBy(leader).clanId, "");
}

TEST_F(ClanTricksTest, ABadgeIsAnnouncedOnceEvenIfItsPlayerChangesClans) {
    // The lines are counted by player and badge, not by clan, so a second announcement in another
    // clan would be noticed.
    const auto show = [this](int level) {
        clans->chat.Show({.playerId = guest, .badgeId = "smile", .badgeLevel = level});
        return clans->chat.lines.Count("player_id = ? and badge_id = 'smile'", guest);
    };
    clans->members.Join({.playerId = guest, .clanId = clan});
    EXPECT_EQ(show(1), 1);
    clans->members.Leave({.playerId = guest, .clanId = clan});
    clans->Create({.leaderId = guest, .clan = {.Title = "Mice"}});
    EXPECT_EQ(show(1), 1) << "his game was killed, and tells it again";
    EXPECT_EQ(show(2), 2);
}

TEST_F(ClanTricksTest, ManyInventedApplicantsCrowdOutNeitherPlayersNorTheChat) {
    clans->chat.Say({.senderId = leader, .message = "the first word"});
    clans->warehouse.Request({.playerId = leader, .resourceId = -1, .value = 200});
    Clans::Kept home = *clans->clans.Find(clan);
    home.IsPublic = false;
    clans->clans.Put(home);
    Player strong = *game->players.Find(guest);
    strong.score = 300;
    game->players.Put(strong);
    EXPECT_TRUE(clans->members.Join({.playerId = guest, .clanId = clan}).done);
    int heard = 0;
    for (int i = 0; i < 400; ++i, ++now)
        heard += clans->members.Join({.playerId = game->Create({}).id, .clanId = clan}).done;
    // The guest and 49 of the 400 newcomers make 50 applicants, and with the leader the clan shows
    // 51 users. The other 351 newcomers get done false, and the guest, who has a score of 300,
    // isn't pushed out.
    EXPECT_EQ(heard, 49);
    EXPECT_EQ(clans->View({.clanId = clan}).clan.Users->size(), 51u);
    EXPECT_EQ(clans->players.Find(guest)->clanId, clan) << "he has cups";
    EXPECT_EQ(clans->chat.Timeline({.playerId = leader, .clanId = clan}).items.size(), 2u);

    for (int i = 0; i < 400; ++i) {
        now += 3;
        clans->chat.Say({.senderId = leader, .message = "word " + std::to_string(i)});
    }
    const auto wishes = [&] { return clans->chat.lines.Count("clan_id = ? and type = 305", clan); };
    // The open request is kept in addition to the newest messagesKept lines. It is about 27
    // minutes old by now (400 + 1,200 seconds), and 400 newer messages must not displace it.
    EXPECT_EQ(clans->chat.lines.Count("clan_id = ?", clan), clans->chat.messagesKept + 1);
    EXPECT_EQ(wishes(), 1) << "it is still open";
    now += 2 * day;
    clans->chat.Say({.senderId = leader, .message = "the next day"});
    EXPECT_EQ(wishes(), 0);
}

TEST_F(ClanTricksTest, TooLargeEmblemsAndProfilesAreRefused) {
    const engine::Json large = {{"t", 0}, {"words", std::string(9'000, 'x')}};
    EXPECT_THROW(clans->Update({.leaderId = leader, .clanId = clan, .clan = {.Title = "Owls", .Icon = large}}),
                 Refusal);
    EXPECT_THROW(game->Update({.id = guest, .data = {{"words", std::string(90'000, 'x')}}}), Refusal);
    // An overlong player icon raises no error, unlike the clan's icon above, but little of it is
    // stored.
    game->Update({.id = guest, .icon = std::string(9'000, 'x')});
    EXPECT_LE(game->players.Find(guest)->icon.size(), 100u);
}

TEST_F(ClanTricksTest, AClanWithoutPointsGetsNoPlaceAndNoPrize) {
    const std::string other = game->Create({}).id;
    const std::string rivals = clans->Create({.leaderId = other, .clan = {.Title = "Mice"}}).Id;
    clans->battles.Begin();
    const std::int64_t battle = clans->players.Find(leader)->battle;
    Player winner = *clans->players.Find(other);
    clans->Count({winner, 25}, clans->Now());
    EXPECT_EQ(clans->battles.Info({.battleId = battle}).battle->clansData.size(), 2u);
    // Three days after the start of Saturday the battle is over. While it ran, both clans were
    // listed; now the one without points drops out, and its leader gets done false instead of a
    // prize.
    now += 3 * day;
    const remote::Battle over = *clans->battles.Info({.battleId = battle}).battle;
    ASSERT_EQ(over.clansData.size(), 1u);
    EXPECT_EQ(over.clansData[0].id, rivals);
    EXPECT_FALSE(clans->battles.WasAmongTheBetter(clan)) << "it came last of two";
    EXPECT_FALSE(clans->battles.Reward({.playerId = leader, .battleId = battle}).done);
    EXPECT_TRUE(clans->battles.Reward({.playerId = other, .battleId = battle}).done);
}

TEST_F(ClanTricksTest, ABattlesHeroesSurviveAnUpdateOfTheServices) {
    clans->battles.Begin();
    // A copy taken after Begin already holds the battle's number, and it stays valid when the loop
    // rebuilds the services.
    Player winner = *clans->players.Find(leader);
    clans->Count({winner, 25}, clans->Now());
    // The first round deletes the fighters' rows, so the restart has to restore them from other
    // records. The second restarts with the rows in place, where adding the victory again would
    // give 50 instead of 25.
    for (const bool isOld : {true, false}) {
        if (isOld)
            clans->Database().Run("delete from clan_fighters");
        Begin();
        const std::vector<remote::ClanUser> best = clans->battles.Best({.battleId = winner.battle}).users;
        ASSERT_EQ(best.size(), 1u);
        EXPECT_EQ(best[0].BattleScore, 25);
    }
}

TEST_F(ClanTricksTest, TakingAnOldGiftAgainIsNoError) {
    clans->members.Join({.playerId = guest, .clanId = clan});
    clans->warehouse.Request({.playerId = guest, .resourceId = -1, .value = 200});
    const std::string wish = std::to_string(clans->chat.lines.Where("type = 305").at(0).item.id);
    clans->warehouse.Give({.playerId = leader, .requestId = wish, .resourceId = -1, .value = 20});
    const std::string gift = std::to_string(clans->warehouse.gifts.Where("true").at(0).id);
    // The leader gave this gift and isn't its receiver, so he is refused. The guest gets done both
    // now and ten days later, although the gift is already his by then.
    EXPECT_THROW(clans->warehouse.Grab({.playerId = leader, .donationIds = {gift}}), Refusal);
    EXPECT_TRUE(clans->warehouse.Grab({.playerId = guest, .donationIds = {gift}}).done);
    now += 10 * day;
    clans->warehouse.Request({.playerId = guest, .resourceId = -1, .value = 200});
    EXPECT_TRUE(clans->warehouse.Grab({.playerId = guest, .donationIds = {gift}}).done)
        << "he was away when the answer came";
}

// The keys that the game shares with the services are in every copy of the game, so they prove nothing about a player.
TEST_F(ClanTricksTest, NobodySignsForAnotherPlayer) {
    remote::DeleteClan ask{.leaderId = leader, .clanId = clan};
    const auto isDone = [&](const std::string& key) {
        const WebCall call{.service = "clans",
                           .path = remote::DeleteClan::path,
                           .base = "http://x/clans",
                           .fields = remote::FieldsOf(ask, key, static_cast<std::int64_t>(now))};
        return services->Ask(call).answer.body.starts_with(R"({"error_code":0)");
    };
    EXPECT_FALSE(isDone(engine::Md5(engine::Secrets::Get().Of("game") + leader)));
    EXPECT_FALSE(isDone(engine::Md5(engine::Secrets::Get().Of("clans") + leader)));
    const remote::NewPlayer founder = game->Create({});
    // The founder's key is genuine, but the command still names the other leader and his clan. The
    // same key works below, once the command is about the founder's own clan.
    EXPECT_FALSE(isDone(founder.privateKey));
    ask = {.leaderId = founder.id, .clanId = clans->Create({.leaderId = founder.id, .clan = {.Title = "Mine"}}).Id};
    EXPECT_TRUE(isDone(founder.privateKey));
}

TEST_F(ClanTricksTest, ClansAreRepairedAfterRowsWereLost) {
    const std::string orphan = game->Create({}).id,
                      lost = clans->Create({.leaderId = orphan, .clan = {.Title = "Lost"}}).Id;
    clans->members.Join({.playerId = guest, .clanId = clan});
    // Erasing rows directly bypasses the commands that keep both tables in step: the orphan now
    // points to a clan that is gone, and the other clan has lost its leader.
    clans->clans.Erase(lost);
    clans->players.Erase(leader);
    // The restart has to bring the tables back in step: the orphan becomes free, and the guest,
    // the last member, becomes Administrator of a clan of one.
    Begin();
    EXPECT_EQ(clans->ViewUser({.playerId = orphan, .askingId = orphan}).status, remote::UserStatus::NoClan);
    EXPECT_EQ(RoleOf(guest), static_cast<int>(ClanRole::Administrator));
    EXPECT_EQ(clans->View({.clanId = clan}).clan.Amount, 1);
    clans->players.Erase(guest);
    Begin();
    EXPECT_FALSE(clans->clans.Has(clan)) << "the clan has no members left";
    EXPECT_TRUE(clans->Create({.leaderId = orphan, .clan = {.Title = "Found"}}).Amount == 1);
}

}  // namespace
}  // namespace services
