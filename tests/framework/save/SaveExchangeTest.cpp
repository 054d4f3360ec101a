#include <gtest/gtest.h>

#include "engine/core/App.h"
#include "framework/core/QNGC.h"
#include "framework/save/exchange/SaveExchangeFeature.h"
#include "game/flow/Saves.h"
#include "services/LocalService.h"
#include "services/LocalServices.h"
#include "services/join/Join.h"
#include "tests/framework/started/StartedGame.h"

namespace framework {
namespace {

// Two phones of one player, and the service between them.
class SaveExchangeTest : public StartedGame {
public:
    void SetUp() override {
        StartedGame::SetUp();
        WaitForMenu(other);
    }
    static void Use(engine::Stage& phone) { phone.app->TakeTurn(); }
    static SaveExchangeFeature& Exchange() { return *QNGC::Feature<SaveExchangeFeature>(); }

    engine::Stage other{{.scene = "Start"}, [this] {
                            services::LocalServices& shared = [this]() -> services::LocalServices& {
                                engine::App& here = engine::App::Get();
                                Use(stage);
                                services::LocalServices& found = services::LocalServices::Get();
                                here.TakeTurn();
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
        "mine", [&] { told = "kept"; }, [&](std::int64_t, const std::string& why) { told = why; });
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
    import("yours");
    EXPECT_EQ(told, "HTTP status 404");
    services::Local("saves").script.Next("state/get-by-name", {{"$body", "no archive"}});
    import("mine");
    EXPECT_EQ(told, "Failed to unzip save");
    ASSERT_TRUE(other.app) << "it plays on with its own progress";
    EXPECT_EQ(game::Saves::Get().GetInt("gold"), 5);

    import("mine");
    EXPECT_FALSE(other.app) << "the next start has it";
    other.Restart();
    WaitForMenu(other);
    EXPECT_EQ(game::Saves::Get().GetInt("gold"), 70);
}

}  // namespace
}  // namespace framework
