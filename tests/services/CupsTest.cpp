#include <gtest/gtest.h>
#include <limits>
#include <nlohmann/json.hpp>

#include "engine/data/Secrets.h"
#include "engine/rooms/RoomLink.h"
#include "engine/rooms/RoomMessages.h"
#include "remote/RoomPass.h"
#include "services/GameServer.h"
#include "services/LocalServices.h"
#include "services/Referrals.h"
#include "services/clans/Clans.h"
#include "tests/folder/TestRun.h"

namespace services {
namespace {

using engine::Message;
using engine::RoomAsk;

constexpr double minute = 60, hour = 60 * minute, day = 24 * hour;

class CupsTest : public testing::Test {
protected:
    CupsTest() {
        run.singles.Put(
            std::make_unique<engine::Secrets>(run.folder.Path() / "secrets.json", engine::Secrets::Missing::Create));
    }
    struct Device {
        std::string id, key;
        std::unique_ptr<engine::RoomLink> link;
    };
    Device Begin() {
        const remote::NewPlayer made = game.Create({});
        return {made.id, made.privateKey};
    }
    void Say(Device& device, const engine::Values& message) {
        device.link->Send(engine::Pack(message));
        services.rooms.Step();
    }
    void Enter(Device& device, const std::string& pass) {
        device.link = services.rooms.Connect();
        Say(device, Message(RoomAsk::Hello, "3"));
        Say(device, Message(RoomAsk::Pass, pass));
        Say(device, Message(RoomAsk::Lobby, "Custom"));
    }
    void Enter(Device& device) {
        Enter(device, remote::RoomPass{device.id, static_cast<std::int64_t>(now)}.Text(device.key));
    }
    void Meet(Device& host, Device& guest) {
        const engine::Values none;
        const std::string room = std::to_string(now);
        Say(host, Message(RoomAsk::Create, room, 2, 0, none, none));
        Say(guest, Message(RoomAsk::Join, room));
        for (Device* device : {&host, &guest})
            Say(*device, Message(RoomAsk::Event, std::uint8_t{2}, none));  // the device has loaded the battle
    }
    void Part(Device& host, Device& guest) {
        for (Device* device : {&guest, &host})
            Say(*device, Message(RoomAsk::Leave));
    }
    int Win(const Device& winner, int won = 25, std::optional<double> ended = {}) {
        const int before = game.players.Find(winner.id)->score;
        remote::FinishPVPArenaBattle report{.playerId = winner.id, .points = before + won, .before = before};
        report.battle = std::to_string(++battles);
        report.ended = static_cast<std::int64_t>(ended.value_or(now));
        return *game.Finish(report).Counted;
    }

    engine::TestRun run{"content"};
    double now = 20'000 * day + hour;
    LocalServices services{[this] { return now; }};
    GameServer& game = dynamic_cast<GameServer&>(services.Of("game"));
    int battles = 0;
};

TEST_F(CupsTest, VictoriesOverTheSameFriendCountAFewTimesADay) {
    Device anna = Begin(), ben = Begin(), carl = Begin();
    for (Device* device : {&anna, &ben, &carl})
        Enter(*device);
    now += 5 * hour;
    auto& clans = dynamic_cast<Clans&>(services.Of("clans"));
    const std::string clan = clans.Create({.leaderId = anna.id, .clan = {.Title = "Owls"}}).Id;
    const auto duels = [&](Device& other, int times) {
        int won = 0;
        for (int i = 0; i < times; ++i) {
            Meet(anna, other);
            now += minute;
            Part(anna, other);
            now += 3;  // Anna reads that her opponent has left
            won += Win(anna) > 0;
            now += minute;
        }
        return won;
    };
    EXPECT_EQ(duels(ben, 10), remote::victoriesOverOne);
    EXPECT_EQ(clans.clans.Find(clan)->dayWon, 25 * remote::victoriesOverOne) << "nor does her clan win more";
    EXPECT_EQ(duels(carl, 2), 2) << "somebody else";
    now += 10 * minute;
    EXPECT_EQ(Win(anna), 25) << "a computer";
    now += day;
    EXPECT_EQ(duels(ben, 1), 1) << "the next day";
}

TEST_F(CupsTest, BeatingAClanMemberBringsTheClanNoPoints) {
    constexpr double aSaturday = 20'099 * day + hour;
    now = aSaturday - 7 * day;
    Device anna = Begin(), ben = Begin(), carl = Begin();
    auto& clans = dynamic_cast<Clans&>(services.Of("clans"));
    const std::string clan = clans.Create({.leaderId = anna.id, .clan = {.Title = "Owls"}}).Id;
    Player member = *game.players.Find(ben.id);
    member.clanId = clan;
    member.role = static_cast<int>(remote::ClanRole::Member);
    game.players.Put(member);
    now = aSaturday;
    const auto points = [&] { return clans.battles.PointsOf(game.players.Find(anna.id)->battle); };
    for (Device* device : {&anna, &ben, &carl})
        Enter(*device);
    for (Device* other : {&ben, &carl}) {
        Meet(anna, *other);
        now += 10 * minute;
        Part(anna, *other);
        EXPECT_EQ(Win(anna), 25);
        EXPECT_EQ(points(), other == &carl ? 25 : 0);
    }
}

// A forger who plays as Anna could make her victories worthless: she would seem to have beaten the same player all
// day.
TEST_F(CupsTest, AForgerCannotEnterTheRoomsAsAnotherPlayer) {
    Device anna = Begin(), forger = Begin(), friendOfHis = Begin();
    const auto time = static_cast<std::int64_t>(now);
    for (const std::string& pass :
         {remote::RoomPass{anna.id, time}.Text(forger.key), remote::RoomPass{anna.id, time}.Text(""),
          remote::RoomPass{anna.id, time - 10 * 86'400}.Text(anna.key), std::string(" "), std::string()}) {
        Enter(forger, pass);
        Enter(friendOfHis);
        Meet(forger, friendOfHis);
        EXPECT_EQ(services.rooms.OpponentOf(anna.id, 0), "");
        EXPECT_EQ(services.rooms.OpponentOf(friendOfHis.id, 0), "");
    }
}

TEST_F(CupsTest, AnInvitedFriendCountsAfterVictoriesOnThreeDays) {
    const Device anna = Begin();
    const std::string friendId = game.Create({.inviter = anna.id}).id;
    auto& referrals = dynamic_cast<Referrals&>(services.Of("referrals"));
    for (int days = 0; days < 4; ++days, now += day) {
        const remote::RewardList list = referrals.Tell({.playerId = anna.id});
        EXPECT_EQ(list.rewarded.size(), days < 3 ? 0u : 1u) << days;
        EXPECT_EQ(list.clicked.size(), days < 3 ? 1u : 0u) << days;
        for (int victories = 0; victories < 2; ++victories, now += hour)
            Win({friendId});
    }
    EXPECT_EQ(referrals.Tell({.playerId = anna.id}).rewarded[0].InstallerId, friendId);

    game.maxEnergy = 5;  // the operator has set that battles cost energy
    const std::string another = game.Create({.inviter = anna.id}).id;
    for (int days = 0; days < 3; ++days, now += day) {
        const std::string enemy = game.Start({.playerId = another}).players.at(0).PlayerId;
        game.Finish({.playerId = another, .enemyId = enemy, .points = 1});
    }
    EXPECT_EQ(referrals.Tell({.playerId = anna.id}).rewarded.size(), 2u);
}

TEST_F(CupsTest, VictoriesOfAWeekendWithoutNetworkCount) {
    constexpr int victories = 38;
    for (const bool isOlder : {false, true}) {  // older versions of the game report only the new sum of cups
        Device anna = Begin();
        now += hour;
        EXPECT_EQ(Win(anna), 25);
        const double friday = now;
        now += 2 * day;
        if (isOlder)
            game.Finish({.playerId = anna.id, .points = 125 + victories * 25});
        for (int i = 0; i < victories && !isOlder; ++i)
            EXPECT_EQ(Win(anna, 25, friday + (i + 1) * hour), 25) << i;
        EXPECT_EQ(game.players.Find(anna.id)->score, 125 + victories * 25);
    }
}

TEST_F(CupsTest, NobodyWinsFasterThanHeCanPlay) {
    const auto tell = [&](const Device& who, int times, double apart) {
        int counted = 0;
        for (int i = 0; i < times; ++i, now += apart)
            counted += Win(who, 1'000'000) / game.pointsOfABattle;
        return counted;
    };
    const Device anna = Begin();
    EXPECT_EQ(tell(anna, 5, 0), game.quickVictories) << "a new account";
    EXPECT_EQ(tell(anna, 60, minute), 9);
    EXPECT_EQ(tell(anna, 22 * 6, 10 * minute), game.victoriesADay - 9 - game.quickVictories) << "until midnight";
    now += 3 * day;
    EXPECT_LE(tell(anna, 200, 0), 5 * game.victoriesADay);
    EXPECT_EQ(tell(anna, 1, 0), 0);
    const int points = game.players.Find(anna.id)->score;
    EXPECT_EQ(game.Finish({.playerId = anna.id, .points = std::numeric_limits<int>::min()}).PlayerPoints, points - 26);
    now -= 30 * day;  // the machine's clock was wrong
    services.Step();
    EXPECT_EQ(tell(anna, 2, 10 * minute), 2) << "she was in a battle";
}

// A device without a cloud reports up to 100 battles again when the player goes back to an old copy of his castle.
TEST_F(CupsTest, ABattleThatIsReportedAgainAfterDaysCountsOnce) {
    const Device player = Begin();
    for (int i = 0; i < 100; ++i) {
        now += 2 * hour;
        ASSERT_EQ(Win(player), 25);
    }
    battles = 0;
    const int score = game.players.Find(player.id)->score;
    for (int i = 0; i < 100; ++i)
        Win(player);
    EXPECT_EQ(game.players.Find(player.id)->score, score);
}

}  // namespace
}  // namespace services
