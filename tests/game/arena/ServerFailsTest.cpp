#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include "framework/arena/IPVPArenaConfiguration.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/arena/gameserver/PlayerProfileCache.h"
#include "framework/arena/gameserver/ServerConnection.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "framework/views/Icon.h"
#include "game/battle/BattleManager.h"
#include "game/goods/CrystalController.h"
#include "game/players/PlayerData.h"
#include "game/progress/Saves.h"
#include "services/GameServer.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using engine::Seconds;
using framework::PVPArenaFeature;
using framework::QNGC;

class ServerFailsTest : public framework::StartedGame {
protected:
    void SetUp() override {
        StartedGame::SetUp();
        Saves::Get().PutInt("tutorial_arena_number", 99);
        framework::Register(stage);
        ASSERT_TRUE(stage.Until([] { return Arena().Active(); }));
    }
    static PVPArenaFeature& Arena() { return *QNGC::Feature<PVPArenaFeature>(); }
    static engine::Script& Script() { return services::Local("game").script; }

    template <class T>
    foundation::AsyncResult<T> Ended(const foundation::Operation<T>& operation) {
        foundation::AsyncResult<T> result;
        bool isDone = false;
        engine::App::Get().Start([](auto waited, auto& told, bool& done) -> engine::Task<> {
            told = co_await waited;
            done = true;
        }(operation, result, isDone));
        EXPECT_TRUE(stage.Until([&] { return isDone; }, Seconds(60))) << "somebody waits for ever";
        return result;
    }
};

class SilentServerTest : public framework::StartedGame {
protected:
    void SetUp() override {
        services::Local("game").script.Next("pvp-arena/info", {{"$status", 503}}, 100);
        StartedGame::SetUp();
    }
};

TEST_F(SilentServerTest, TheArenasScreenClosesWithoutAnAnswer) {
    ASSERT_FALSE(QNGC::Feature<PVPArenaFeature>()->ActualState());
    auto& screens = QNGC::Feature<framework::ScreensFeature>()->CoreScreensSystem();
    screens.OpenFragment(framework::CoreFragmentKind::PVPArena);
    EXPECT_TRUE(stage.Until([&] { return !screens.HasOpenedPanels(); }));
}

TEST_F(SilentServerTest, ABattleWithoutAServerBringsNoCups) {
    Saves::Get().PutInt("tutorial_arena_number", 99);
    framework::Register(stage);
    Tap("Menu/Fight");
    EXPECT_EQ(TextOf("Toast/Title"), "No connection to the arena. This battle does not count.");
    ASSERT_TRUE(stage.Until(BattleManager::IsRunning));
    stage.Advance(Seconds(3));
    const int before = PlayerData::GetMyPlayerData()->Rating();
    BattleManager::Get().GameOver(GameOverState::Win, GameOverStatus::CastleDestroyed);
    stage.Advance(Seconds(3));
    EXPECT_EQ(PlayerData::GetMyPlayerData()->Rating(), before);
    stage.TakeErrors();
}

TEST_F(ServerFailsTest, EachRequestEndsAndNothingIsLostWhenTheServerFails) {
    auto& server = framework::ServerConnection::Get();
    const std::vector<std::pair<const char*, std::function<bool()>>> calls = {
        {"player/create", [&] { return Ended(server.CreatePlayer()).Success(); }},
        {"player/update",
         [&] {
             return Ended(QNGC::Feature<framework::GameServerFeature>()->PlayerCore.UpdatePlayerRequest("Falk", nullptr,
                                                                                                        "fr", true))
                 .Success();
         }},
        {"player/getByIds", [&] { return Ended(server.GetPlayersByIds({"1"})).Success(); }},
        {"player/getBySoc", [&] { return Ended(server.GetPlayersBySocialIds("fb", {"1"})).Success(); }},
        {"player/get-league", [&] { return Ended(server.GetLeague()).Success(); }},
        {"player/activate-leagues", [&] { return Ended(server.ActivateLeagues(5)).Success(); }},
        {"top/get-timed-top", [&] { return Ended(server.GetUsersTop(0, "weekly", "")).Success(); }},
        {"pvp-arena/info", [&] { return Ended(Arena().SynchronizeState(false, true)).Success(); }},
        {"pvp-arena/start", [&] { return Ended(Arena().StartBattle()).Success(); }},
        {"pvp-arena/roll", [&] { return Ended(Arena().RollEnemies()).Success(); }},
        {"pvp-arena/take-reward", [&] { return Ended(Arena().TakeReward()).Success(); }},
        {"pvp-arena/buy-energy",
         [&] { return Ended(Arena().PurchaseEnergy(1, remote::PVPArenaEnergyPurchaseSource::Ads)).Success(); }},
    };
    const auto isWhoTheServerKnows = [] {
        const auto& player = *QNGC::Feature<framework::CoreDefaultsFeature>();
        auto& known = dynamic_cast<services::GameServer&>(services::Local("game")).players;
        return player.GameAdapter()->Nickname() == known.Find(player.PlayerId())->nick;
    };
    for (const auto& [path, ask] : calls)
        for (const engine::Json& answer :
             {engine::Json("silent"), engine::Json{{"$delay", 15}}, engine::Json{{"error_code", 5}},
              engine::Json{{"$status", 503}}, engine::Json{{"error_code", 0}, {"response", "what?"}}}) {
            Script().Next(path, answer, 1);
            EXPECT_FALSE(ask()) << path << " " << answer.dump();
            EXPECT_TRUE(stage.Until(isWhoTheServerKnows)) << path << " " << answer.dump();
            EXPECT_EQ(Arena().ActualState()->PlayerPoints, 100);
        }
    EXPECT_TRUE(Ended(Arena().SynchronizeState(false, true)).Success()) << "once it is back all goes on";
}

TEST_F(ServerFailsTest, InvalidListsAreEmptyAndDamagedEntriesAreSkipped) {
    stage.Advance(Seconds(2));  // the requests that follow a registration have been answered
    const std::int64_t end = *Arena().ActualState()->EndTime + 1'000;
    const engine::Json league{{"league", 1}, {"players", "nobody"}};
    for (const engine::Json& top : {engine::Json::array({league, "damaged"}), engine::Json::object(), engine::Json()}) {
        Script().Next("pvp-arena/info",
                      {{"error_code", 0},
                       {"response",
                        {{"season", Arena().ActualState()->Season},
                         {"player_league", 1},
                         {"player_points", 110},
                         {"end_time", end},
                         {"reward_date", -1},
                         {"energy", {{"energy", 3}}},
                         {"top_data", top},
                         {"offline", engine::Json::object()},
                         {"history", 7}}}},
                      1);
        const auto answer = Ended(Arena().SynchronizeState(false, true));
        ASSERT_TRUE(answer.Success()) << answer.ErrorMessage();
        const remote::PVPArenaState& state = answer.Result();
        EXPECT_EQ(state.PlayerPoints, 110);
        EXPECT_EQ(state.EndTime, end + remote::ArenaTime::delay);
        EXPECT_FALSE(state.RewardTime);
        EXPECT_TRUE(state.EnergyState->CanPurchaseForReal) << "unless the server says otherwise";
        ASSERT_FALSE(state.Incomplete());
        EXPECT_EQ(state.Top->size(), top.is_array() ? 1u : 0u);
        EXPECT_FALSE(state.OfflineState->HasBattles());
    }
}

TEST_F(ServerFailsTest, ANewNameIsPaidOnlyIfTheServerAcceptsIt) {
    constexpr int has = 50, price = 20;
    auto& player = QNGC::Feature<framework::GameServerFeature>()->PlayerCore;
    player.Params.PurchaseConfirmationEnabled = false;
    CrystalController::Get().Add(has);
    Script().Next("player/update", {{"error_code", 5}}, 1);
    EXPECT_FALSE(Ended(player.UpdatePlayerRequest("Falk", nullptr, "fr", false)).Success());
    EXPECT_EQ(CrystalController::Get().DirectValue().ToLong(), has);
    EXPECT_TRUE(Ended(player.UpdatePlayerRequest("Falk", nullptr, "fr", false)).Success());
    EXPECT_EQ(CrystalController::Get().DirectValue().ToLong(), has - price);
    EXPECT_EQ(framework::PlayerProfileCache::Get().LocalPlayer().Nickname(), "Falk");
}

TEST_F(ServerFailsTest, TheArenaWorksWithItsLastDataWhenTheServerIsSilent) {
    Script().Next("pvp-arena/info", "silent", 20);
    Tap("Menu/Fight");
    stage.Advance(Seconds(1));
    EXPECT_EQ(TextOf("Arena/League/League/Title"), "Wooden League");
    EXPECT_TRUE(stage.Until([this] { return !TextOf("Toast/Title").empty(); })) << "he is told";
    Tap("Arena/League/Attack");
    EXPECT_TRUE(stage.Until(BattleManager::IsRunning));
}

TEST_F(ServerFailsTest, EachBattleCountsOnce) {
    auto& server = dynamic_cast<services::GameServer&>(services::Local("game"));
    const auto points = [&] {
        return server.players.Find(framework::PlayerProfileCache::Get().LocalPlayer().Id())->score;
    };
    for (const bool isHeard : {false, true}) {
        const int before = points();
        Script().Next("pvp-arena/finish", isHeard ? engine::Json{{"$delay", 9}} : engine::Json("silent"), 1);
        Arena().EndBattleWithInfiniteEnergy(true, before + 25);
        stage.Advance(Seconds(2));
        EXPECT_EQ(points(), before + (isHeard ? 25 : 0));
        const int victories = Arena().SeasonState().VictoryCount;
        stage.Restart();
        WaitForMenu(stage);
        stage.Advance(Seconds(3));
        EXPECT_EQ(points(), before + 25);
        EXPECT_EQ(Arena().ActualState()->PlayerPoints, before + 25);
        EXPECT_EQ(Arena().SeasonState().VictoryCount, victories);
    }
}

}  // namespace
}  // namespace game
