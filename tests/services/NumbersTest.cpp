#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Secrets.h"
#include "remote/Backend.h"
#include "services/GameServer.h"
#include "services/LocalServices.h"
#include "services/clans/Clans.h"
#include "tests/folder/TestRun.h"

namespace services {
namespace {

// Players' games load the published numbers, so the services must use them, too.
TEST(NumbersTest, LeaguesAndRequestsForGiftsFollowThePublishedNumbers) {
    constexpr std::int64_t hour = 3600;
    engine::TestRun run("content");
    run.singles.Put(
        std::make_unique<engine::Secrets>(run.folder.Path() / "secrets.json", engine::Secrets::Missing::Create));
    std::int64_t now = 1'900'000'000;
    LocalServices services([&] { return static_cast<double>(now); }, run.folder.Path() / "services");
    auto& game = dynamic_cast<GameServer&>(services.Of("game"));
    auto& clans = dynamic_cast<Clans&>(services.Of("clans"));
    const auto publish = [&](const char* file, const engine::Json& numbers) {
        engine::Files::Replace(run.folder.Path() / "services/content" / file, engine::WriteJson(numbers));
        services.CatchUp({.path = remote::RequestVersionCheck::path});  // a game starts
    };
    const std::string id = game.Create({}).id;
    game.Update({.id = id, .nick = "Anna"});
    clans.Create({.leaderId = id, .clan = {.Title = "Owls", .Country = "de"}});
    const auto wish = [&] { return clans.warehouse.Request({.playerId = id, .resourceId = -1, .value = 20}).done; };
    const auto leagueAt = [&](int score) {
        services.CatchUp({});
        Player player;
        game.Win(player, score - player.score);
        return player.league;
    };
    EXPECT_TRUE(wish());
    now += 2 * hour;
    EXPECT_FALSE(wish());
    EXPECT_EQ(leagueAt(130), 2);

    publish("clans.json", {{"warehouse", {{"block_request_interval", 2 * hour}}}});
    publish("arena_defaults.json", {{"leagues", {{{"points", 100}}, {{"points", 110}}, {{"points", 125}}}}});
    EXPECT_TRUE(wish());
    EXPECT_EQ(leagueAt(130), 3);

    publish(".version", "0.9.0");
    EXPECT_EQ(leagueAt(130), 2) << "of an older release, whose numbers no game uses any more";
}

}  // namespace
}  // namespace services
