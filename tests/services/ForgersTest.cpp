#include <gmock/gmock.h>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/data/Md5.h"
#include "engine/data/Secrets.h"
#include "remote/Backend.h"
#include "remote/FormWriter.h"
#include "remote/Order.h"
#include "remote/Promotion.h"
#include "remote/Saves.h"
#include "remote/Time.h"
#include "services/GameServer.h"
#include "services/LocalServices.h"
#include "services/Referrals.h"
#include "services/clans/Clans.h"
#include "tests/folder/TestRun.h"

namespace services {
namespace {

using testing::HasSubstr;
using testing::Not;

// Forgers try to send requests in Greta's name. They have an id and a key of their own, and know all players' ids and
// the services' secrets that every copy of the game contains.
class ForgersTest : public testing::Test {
protected:
    struct Question {
        std::string service, path;
        std::function<std::vector<engine::WebField>(const std::string& key)> fields;
    };

    ForgersTest() {
        run.singles.Put(
            std::make_unique<engine::Secrets>(run.folder.Path() / "secrets.json", engine::Secrets::Missing::Create));
        greta = game.Create({});
        forger = game.Create({});
        clan = clans.Create({.leaderId = greta.id, .clan = {.Title = "Owls"}}).Id;
        clans.chat.Say({.senderId = greta.id, .message = "the gate's word is TURNIP"});
        line = clans.chat.lines.Where("type = 311").at(0).item.id;
        clans.members.Join({.playerId = forger.id, .clanId = clan});
        clans.members.Leave({.playerId = forger.id, .clanId = clan});
        const std::string guest = game.Create({}).id;
        clans.members.Join({.playerId = guest, .clanId = clan});
        clans.warehouse.Request({.playerId = greta.id, .resourceId = -1, .value = 200});
        wish = std::to_string(clans.chat.lines.Where("type = 305").at(0).item.id);
        clans.warehouse.Give({.playerId = guest, .requestId = wish, .resourceId = -1, .value = 20});
        dynamic_cast<Referrals&>(services.Of("referrals")).arrivals = {{greta.id, guest, 5}};
        about.playerId = guest;
        about.moderatorId = greta.id;
        about.clanId = clan;
    }

    template <class C>
    static Question Of(const C& command) {
        return {C::service.name, C::path,
                [command](const std::string& key) { return remote::FieldsOf(command, key, 1'900'000'000); }};
    }
    template <class C>
    C About() const {
        C command;
        command.playerId = about.playerId;
        command.moderatorId = about.moderatorId;
        command.clanId = about.clanId;
        return command;
    }
    std::string Ask(const Question& question, std::vector<engine::WebField> fields) {
        const engine::WebAnswer answer = services
                                             .Ask({.service = question.service,
                                                   .path = question.path,
                                                   .base = "http://x/" + question.service,
                                                   .fields = std::move(fields)})
                                             .answer;
        return answer.status == 200 ? answer.body : std::to_string(answer.status) + answer.body;
    }
    std::vector<Question> HersAlone() const;
    std::vector<Question> Open() const;

    engine::TestRun run{"content"};
    double now = 1'900'000'000;
    LocalServices services{[this] { return now; }};
    GameServer& game = dynamic_cast<GameServer&>(services.Of("game"));
    Clans& clans = dynamic_cast<Clans&>(services.Of("clans"));
    remote::NewPlayer greta, forger;
    std::string clan, wish;
    std::int64_t line = 0;
    remote::KickFromClan about;
};

std::vector<ForgersTest::Question> ForgersTest::HersAlone() const {
    using namespace remote;
    const std::string& id = greta.id;
    remote::TakeReward reward;
    reward.playerId = id;
    reward.ids = {id + "-" + about.playerId};
    reward.rand = "abcdef";
    reward.key = reward.Signature();
    StartPVPArenaBattle start;
    start.playerId = id;
    RollPVPArenaEnemies roll;
    roll.playerId = id;
    return {
        Of(ExportSave{.archive = "PK", .name = "save_id" + id, .package = "pk"}),
        Of(ExportSave{.archive = "PK", .name = "save_id" + id + "_2026-03-09T14:05:33", .package = "pk"}),
        Of(ImportSave{.name = "save_id" + id, .package = "pk"}),
        Of(ImportSave{.name = "save_id" + id + "_2026-03-09T14:05:33", .package = "pk"}),
        Of(GetRewardList{.playerId = id}),
        Of(reward),

        Of(UpdatePlayer{.id = id, .nick = "Greta"}),
        Of(ActivateLeagues{.playerId = id}),
        Of(GetUsersTop{.playerId = id, .timeType = "daily"}),
        Of(GetPVPArenaInfo{.playerId = id}),
        Of(start),
        Of(roll),
        Of(FinishPVPArenaBattle{.playerId = id}),
        Of(TakePVPArenaReward{.playerId = id}),
        Of(BuyPVPArenaEnergy{.playerId = id, .count = 1}),
        Of(FindOrder<gameServer>{.id = "5", .playerId = id}),
        Of(FindOrder<remote::clans>{.id = "5", .playerId = id}),

        Of(GetTimeline{.playerId = id, .clanId = clan}),
        Of(GetUserMainInfo{.playerId = id}),
        Of(GetClanCounters{.playerId = id}),
        Of(GetIncomingPlayers{.moderatorId = id, .clanId = clan}),
        Of(remote::PingPlayer{.playerId = about.playerId, .senderId = id, .clanId = clan}),
        Of(GetClanUser{.playerId = id, .askingId = id}),
        Of(GetPerksAndSpheres{.playerId = id}),
        Of(LevelUpPerk{.playerId = id}),
        Of(ResetPerks{.playerId = id}),
        Of(SwitchPushes{.playerId = id}),
        Of(SendMessage{.senderId = id, .message = "Hi"}),
        Of(SendSticker{.playerId = id, .stickerId = "tea"}),
        Of(SendBadge{.playerId = id, .badgeId = "smile", .badgeLevel = 1}),
        Of(PinMessage{.playerId = id, .clanId = clan, .timelineId = line}),
        Of(UnpinMessage{.playerId = id, .clanId = clan}),
        Of(GetGlobalTimeline{.playerId = id}),
        Of(GetRegionTimeline{.playerId = id, .country = "de"}),
        Of(SendGlobalMessage{.senderId = id, .country = "de", .message = "Hi"}),
        Of(SendClan{.playerId = id, .country = "de"}),
        Of(RequestResource{.playerId = id, .resourceId = -1, .value = 20}),
        Of(SendResource{.playerId = id, .requestId = wish, .resourceId = -1, .value = 20}),
        Of(CheckResources{.playerId = id}),
        Of(GrabIncomingDonations{.playerId = id, .donationIds = {"1"}}),
        Of(UpdateScore{.playerId = id, .clanId = clan}),
        Of(GrabBattleReward{.playerId = id, .battleId = 1}),
        Of(About<PromoteUser>()),
        Of(About<DemoteUser>()),
        Of(About<KickFromClan>()),
        Of(UpdateClan{.leaderId = id, .clanId = clan, .clan = {.Title = "Owls"}}),
        Of(LeaveClan{.playerId = id, .clanId = clan}),
        Of(CreateClan{.leaderId = id, .clan = {.Title = "Mice"}}),
        Of(DeleteClan{.leaderId = id, .clanId = clan}),
        Of(JoinToClan{.playerId = id, .clanId = clan}),
    };
}

// Questions that anybody can ask.
std::vector<ForgersTest::Question> ForgersTest::Open() const {
    using namespace remote;
    const std::string& id = greta.id;
    return {
        Of(GetTime{.salt = "1"}),
        Of(GetBanners{}),
        Of(GetIcon{.id = 1}),
        Of(RequestFirstLaunch{}),
        Of(RequestVersionCheck{.appId = "castles"}),
        Of(SendAdditionalAppInfo{.appId = "castles", .appName = "Castles"}),
        Of(RequestRedeemCode{.deviceId = "a device's number is its key", .code = "GOLD"}),
        Of(RequestPrivacyPolicyAgreement{.country = "de", .playerId = id, .deviceId = "the same"}),
        Of(CheckAwaitingSaveExport{.playerId = id, .app = "castles"}),
        Of(GetInviteLink{.playerId = id}),
        Of(CreatePlayer{.known = id}),
        Of(GetPlayersByIds{.ids = {id}}),
        Of(GetPlayersBySocialIds{.network = "fb", .socialIds = {id}}),
        Of(GetLeague{.currentUserId = id}),
        Of(GetClan{.clanId = clan}),
        Of(GetClans{.ids = {clan}}),
        Of(SearchClan{}),
        Of(GetRecommendedClans{.playerId = id, .playerClanId = clan}),
        Of(GetClansByPlayersIds{.ids = {id}}),
        Of(GetTimeTop{.timeType = "daily", .playerClanId = clan}),
        Of(GetUserPerksInfo{.playerIds = {id}}),
        Of(GetBattleInfo{.battleId = 1}),
        Of(GetBattleTopUsers{.battleId = 1}),
    };
}

TEST_F(ForgersTest, AForgerCannotSendCommandsForAnotherPlayer) {
    std::vector<std::string> keys{"", forger.privateKey, engine::Md5(greta.id)};
    for (const char* secret : {"game", "clans", "saves", "referrals", "backend"})
        keys.push_back(engine::Md5(engine::Secrets::Get().Of(secret) + greta.id));
    const auto written = [&] { return services.store.Read<std::int64_t>("select total_changes()").at(0); };
    for (const Question& question : HersAlone()) {
        SCOPED_TRACE(question.service + " " + question.path);
        const std::int64_t before = written();
        for (const std::string& key : keys)
            EXPECT_THAT(Ask(question, question.fields(key)), HasSubstr("wrong key"));
        std::vector<engine::WebField> bare = question.fields(greta.privateKey);
        std::erase_if(bare, [](const auto& field) { return field.name == "key" || field.name == "proof"; });
        EXPECT_THAT(Ask(question, bare), Not(HasSubstr("\"error_code\":0")));
        EXPECT_EQ(written(), before);
        EXPECT_THAT(Ask(question, question.fields(greta.privateKey)), Not(HasSubstr("wrong key")));
    }
    EXPECT_FALSE(clans.clans.Has(clan)) << "she herself has ended it";
}

TEST_F(ForgersTest, AnInterceptedRequestCannotBeChangedOrSentAgain) {
    for (const Question& question : HersAlone()) {
        SCOPED_TRACE(question.service + " " + question.path);
        const std::vector<engine::WebField> hers = question.fields(greta.privateKey);
        for (std::size_t i = 0; i < hers.size(); ++i) {
            std::vector<engine::WebField> changed = hers;
            changed[i].value += "1";
            EXPECT_THAT(Ask(question, changed), Not(HasSubstr("\"error_code\":0")));
            changed = hers;
            changed.push_back({hers[i].name, hers[i].value});
            EXPECT_THAT(Ask(question, changed), HasSubstr("wrong key"));
        }
        std::vector<engine::WebField> paid = hers;
        paid.push_back({"order_id", "his"});
        EXPECT_THAT(Ask(question, paid), HasSubstr("wrong key"));
        now += 61;
        EXPECT_THAT(Ask(question, hers), HasSubstr("1900000061")) << "too late";
        now -= 61;
        EXPECT_THAT(Ask(question, hers), Not(HasSubstr("wrong key")));
        EXPECT_THAT(Ask(question, hers), HasSubstr("already been received"));
    }
    now -= 3'600;
    const remote::ActivateLeagues later{.playerId = greta.id};
    EXPECT_THAT(Ask(Of(later), remote::FieldsOf(later, greta.privateKey, static_cast<std::int64_t>(now))),
                HasSubstr("\"error_code\":0"));
    now += 3'600;
    EXPECT_THAT(Ask(Of(later), remote::FieldsOf(later, greta.privateKey, static_cast<std::int64_t>(now) + 30)),
                HasSubstr("\"error_code\":425"))
        << "the services forget what they have heard when they begin anew, and not what is still to come";
    Question other = Of(remote::LeaveClan{.playerId = greta.id, .clanId = clan});
    const std::vector<engine::WebField> fields = other.fields(greta.privateKey);
    other.path = remote::JoinToClan::path;
    EXPECT_THAT(Ask(other, fields), HasSubstr("wrong key"));
}

// The services remember orders for players who didn't receive the answer.
TEST_F(ForgersTest, ManyOrdersPushOutOnlyThoseOfTheSamePlayer) {
    const auto order = [&](const remote::NewPlayer& player, const std::string& id) {
        const Question question = Of(remote::ActivateLeagues{.playerId = player.id});
        return Ask(question, remote::FieldsOf(remote::ActivateLeagues{.playerId = player.id}, player.privateKey,
                                              1'900'000'000, id));
    };
    const auto isDone = [&](const remote::NewPlayer& player, const std::string& id) {
        const Question question = Of(remote::FindOrder<remote::gameServer>{.id = id, .playerId = player.id});
        return Ask(question, question.fields(player.privateKey)).find("\"done\":true") != std::string::npos;
    };
    order(greta, "hers");
    EXPECT_FALSE(isDone(greta, "on its way"));
    EXPECT_THAT(order(greta, "on its way"), HasSubstr("settled")) << "she has her crystals back";
    EXPECT_FALSE(isDone(greta, "on its way"));
    for (int i = 0; i < 500; ++i)
        order(forger, "his " + std::to_string(i));
    EXPECT_TRUE(isDone(greta, "hers"));
    EXPECT_TRUE(isDone(forger, "his 499"));
    EXPECT_FALSE(isDone(forger, "his 0"));
}

// Any question can be sent as an order with an id, even if it costs nothing and has a long answer.
TEST_F(ForgersTest, LongAnswersAreNotStoredWithOrders) {
    for (int i = 0; i < 30; ++i, now += 60)
        clans.chat.Say({.senderId = greta.id, .message = std::string(1'900, 'x')});
    const remote::GetTimeline chat{.playerId = greta.id, .clanId = clan};
    const auto ask = [&] {
        return Ask(Of(chat), remote::FieldsOf(chat, greta.privateKey, static_cast<std::int64_t>(now++), "hers"));
    };
    EXPECT_GT(ask().size(), 10'000u);
    EXPECT_LT(services.store.Read<std::int64_t>("select sum(length(answer)) from orders").at(0), 100);
    EXPECT_THAT(ask(), HasSubstr("settled")) << "it is carried out once all the same";
}

// A forger can create any number of players.
TEST_F(ForgersTest, ManyInventedOpponentsHardlyChangeAPlayersCups) {
    game.maxEnergy = 100;
    const auto own = [&](const std::string& id, int cups) {
        Player player = *game.players.Find(id);
        player.score = cups;
        game.players.Put(player);
    };
    for (const bool isWin : {true, false})
        for (const bool looks : {false, true}) {  // false: Greta doesn't open her game meanwhile
            SCOPED_TRACE((isWin ? "taken from" : "given to") + std::string(looks ? ", and he looks" : ""));
            now += 2 * 24 * 3'600;
            game.Tell({.playerId = greta.id});
            own(greta.id, 300);
            for (int i = 0; i < 30; ++i) {
                remote::StartPVPArenaBattle start;
                start.playerId = game.Create({}).id;
                own(start.playerId, game.players.Find(greta.id)->score);
                for (int tries = 0; tries < 100 && !game.Start(start).GetPlayer(greta.id); ++tries)
                    now += 1;
                game.Finish({.playerId = start.playerId, .enemyId = greta.id, .points = isWin});
                if (looks)
                    game.Tell({.playerId = greta.id});
            }
            EXPECT_EQ(game.players.Find(greta.id)->score, isWin ? 250 : 350);
        }
}

// If battles cost no energy, games report the battles that they have fought, one by one.
TEST_F(ForgersTest, AReportBringsTheCupsOfOneBattleOnly) {
    remote::StartPVPArenaBattle start;
    remote::RollPVPArenaEnemies roll;
    start.playerId = roll.playerId = game.Create({}).id;
    EXPECT_THROW(game.Start(start), Refusal);
    EXPECT_THROW(game.Roll(roll), Refusal);
    Player robber = *game.players.Find(start.playerId);
    robber.offered = greta.id + " ";  // Greta was offered to him as an opponent when battles still cost energy
    game.players.Put(robber);
    EXPECT_THROW(game.Finish({.playerId = robber.id, .enemyId = greta.id, .points = 1}), Refusal);
    EXPECT_EQ(game.Finish({.playerId = robber.id, .points = 100'000}).PlayerPoints, 126);
    now += 8 * 3'600;
    EXPECT_EQ(game.Finish({.playerId = robber.id, .points = 100'000, .before = 100}).PlayerPoints, 152);
}

// Victories after the end of a season must not push down the players who have won it.
TEST_F(ForgersTest, AtMostOneVictoryCountsAfterTheEndOfASeason) {
    const auto win = [&](int cups) { return game.Finish({.playerId = greta.id, .points = 100 + cups, .before = 100}); };
    const int season = win(100).Season;
    now += static_cast<double>(game.seasonLength);
    const remote::PVPArenaState ended = win(5'000);
    EXPECT_EQ(ended.Season, season);
    EXPECT_EQ(ended.PlayerPoints, 152) << "one battle was still on";
    EXPECT_EQ(win(5'000).Season, season + 1);
}

TEST_F(ForgersTest, AtMostOneVictoryCountsAfterTheClockWasSetBack) {
    const auto win = [&] { game.Finish({.playerId = greta.id, .points = 126, .before = 100}); };
    win();
    now -= 3'600;
    services.Step();
    for (int i = 0; i < 3; ++i)
        win();
    EXPECT_EQ(game.players.Find(greta.id)->score, 152) << "one battle was still on";
}

// From his own key, a forger can compute the keys of longer ids that were never given to a player.
TEST_F(ForgersTest, AForgerCannotComputeTheKeysOfOtherIds) {
    const std::string made = forger.id + "\x80" + std::string(9, '\0') + "1", key = services.KeyOf(made);
    const Question question = Of(remote::ActivateLeagues{.playerId = made});
    EXPECT_THAT(Ask(question, question.fields(key)), HasSubstr("wrong key"));
    EXPECT_FALSE(game.players.Has(made));
}

TEST_F(ForgersTest, QuestionsWithoutAKeyRevealNoSecretsOfAPlayer) {
    for (const Question& question : Open())
        EXPECT_THAT(Ask(question, question.fields("")),
                    AllOf(Not(HasSubstr(greta.privateKey)), Not(HasSubstr("TURNIP")), Not(HasSubstr("wrong key"))))
            << question.path;
}

TEST_F(ForgersTest, EveryCommandIsTestedAgainstForgers) {
    std::set<std::string> asked;
    for (const auto& questions : {HersAlone(), Open()})
        for (const Question& question : questions)
            asked.insert(question.service + " " + question.path);
    for (const char* name : {"backend", "clans", "game", "place", "promotion", "referrals", "saves", "time"})
        for (const auto& [path, describe] : services.Of(name).Blanks())
            EXPECT_TRUE(asked.contains(std::string(name) + " " + path))
                << name << " " << path << " stands neither in HersAlone() nor in Open()";
}

// Players tend to choose names for their saves that others would try, too.
TEST_F(ForgersTest, TheNameOfASaveMustBeHardToGuess) {
    EXPECT_THROW(Of(remote::ExportSave{.archive = "PK", .name = "mine", .package = "pk"}).fields(""), Refusal);
    const Question keep = Of(remote::ExportSave{.archive = "PK", .name = "three owls in a barn", .package = "pk"});
    std::vector<engine::WebField> fields = keep.fields("");
    EXPECT_THAT(Ask(keep, fields), HasSubstr("\"error_code\":0"));
    const Question fetch = Of(remote::ImportSave{.name = "three owls in a barn", .package = "pk"});
    EXPECT_EQ(Ask(fetch, fetch.fields("")), "PK");
}

}  // namespace
}  // namespace services
