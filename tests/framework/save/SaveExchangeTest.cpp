#include <gtest/gtest.h>

#include "engine/core/App.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/save/exchange/SaveExchangeFeature.h"
#include "game/progress/Saves.h"
#include "services/LocalService.h"
#include "services/LocalServices.h"
#include "services/join/Join.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

class SaveExchangeTest : public StartedGame {
public:
    void SetUp() override {
        StartedGame::SetUp();
        WaitForMenu(other);
    }
    static void Use(engine::Stage& phone) { phone.app->MakeCurrent(); }
    static SaveExchangeFeature& Exchange() { return *QNGC::Feature<SaveExchangeFeature>(); }

    engine::Stage other{{.scene = "Start"}, [this] {
                            services::LocalServices& shared = [this]() -> services::LocalServices& {
                                engine::App& here = engine::App::Get();
                                Use(stage);
                                services::LocalServices& found = services::LocalServices::Get();
                                here.MakeCurrent();
                                return found;
                            }();
                            services::Join(engine::App::Get(), shared);
                        }};
};

TEST_F(SaveExchangeTest, ASaveMovesToAnotherPhone) {
    Use(stage);
    game::Saves::Get().PutInt("gold", 70);
    std::string told;
    Exchange().ExportCurrentSave(
        "the castle of two phones", [&] { told = "kept"; }, [&](std::int64_t, const std::string& why) { told = why; });
    stage.Frames(5);
    EXPECT_EQ(told, "kept");

    Use(other);
    const auto import = [&](const std::string& name) {
        told.clear();
        Exchange().ImportSave(name, [&](std::int64_t, const std::string& why) { told = why; });
        for (int i = 0; i < 200 && other.app && told.empty(); ++i)
            other.Frames();
    };
    game::Saves::Get().PutInt("gold", 5);
    import("the castle of a stranger");
    EXPECT_EQ(told, "HTTP status 404");
    services::Local("saves").script.Next("state/get-by-name", {{"$body", "no archive"}});
    import("the castle of two phones");
    EXPECT_EQ(told, "Failed to unzip save");
    ASSERT_TRUE(other.app) << "it plays on with its own progress";
    EXPECT_EQ(game::Saves::Get().GetInt("gold"), 5);

    import("the castle of two phones");
    EXPECT_FALSE(other.app) << "the next start has it";
    other.Restart();
    WaitForMenu(other);
    EXPECT_EQ(game::Saves::Get().GetInt("gold"), 70);
}

// The copy of the save that the game sends to the services by itself contains the player's key.
TEST_F(SaveExchangeTest, OnlyThePlayerCanFetchHisOwnSave) {
    Use(stage);
    game::Saves::Get().Save();
    stage.Restart();
    WaitForMenu(stage);
    const std::string name = "save_id" + QNGC::Feature<CoreDefaultsFeature>()->PlayerId();
    const auto isKept = [&] {
        return services::LocalServices::Get().store.Read<std::int64_t>("select count(*) from saves where name = ?",
                                                                       name)[0] == 1;
    };
    EXPECT_TRUE(stage.Until(isKept));

    Use(other);
    std::string told;
    Exchange().ImportSave(name, [&](std::int64_t, const std::string& why) { told = why; });
    other.Frames(5);
    EXPECT_EQ(told, "HTTP status 401");
}

TEST_F(StartedGame, ASaveThatWaitsAtTheServiceIsLoaded) {
    SaveExchangeFeature& exchange = *QNGC::Feature<SaveExchangeFeature>();
    AwaitingImportData answer;
    const auto load = [&](std::string playerId) {
        std::optional<ISaveService::Loaded> loaded;
        engine::TaskList tasks;
        tasks.Start([](ISaveService& from, std::string id, auto& result) -> engine::Task<> {
            result = co_await from.Load({.PlayerId = std::move(id)});
        }(exchange, std::move(playerId), loaded));
        stage.Until([&] { return loaded.has_value(); });
        return loaded.value_or(ISaveService::Loaded(-1, "no answer"));
    };
    game::Saves::Get().PutInt("gold", 70);
    exchange.ExportCurrentSave("repaired by a friendly hand", {},
                               [](std::int64_t, const std::string& why) { ADD_FAILURE() << why; });
    stage.Frames(5);

    bool answered = false;
    exchange.CheckFixCodes("7", [&](const FixCodeCollection& codes) { answered = codes.empty(); }, {});
    EXPECT_TRUE(answered);
    EXPECT_EQ(load("").ErrorMessage(), "No player id provided");
    EXPECT_EQ(load("7").ErrorMessage(), "No save to import");
    exchange.CheckAwaitingSaveImport = [&](std::string) -> engine::Task<foundation::AsyncResult<AwaitingImportData>> {
        co_return answer;
    };
    EXPECT_EQ(load("7").ErrorMessage(), "No save to import");
    answer = {.ShouldImport = true, .SaveName = "lost by a friendly hand"};
    EXPECT_EQ(load("7").ErrorMessage(), "HTTP status 404");
    answer.SaveName = "repaired by a friendly hand";
    const ISaveService::Loaded loaded = load("7");
    ASSERT_TRUE(loaded.Success()) << loaded.ErrorMessage();
    ASSERT_TRUE(loaded.Result());
    EXPECT_TRUE(loaded.Result()->Valid());
    EXPECT_NE(loaded.Result()->AsString().find("gold"), std::string::npos);
}

}  // namespace
}  // namespace framework
