#include <gtest/gtest.h>

#include "engine/data/TempFolder.h"
#include "engine/web/Web.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/QNGC.h"
#include "game/battle/net/PhotonManager.h"
#include "game/progress/Saves.h"
#include "services/LocalServices.h"
#include "services/join/Join.h"
#include "tests/framework/started/OwnContent.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using engine::Seconds;
using framework::PVPArenaFeature;

// He plays alone on weekdays, and on Sundays with friends, whose services are as young as their circle.
class OtherServicesTest : public testing::Test {
protected:
    static void SetUpTestSuite() { app::RegisterClasses(); }

    void Open(bool withFriends, float closed) {
        isSunday = withFriends;
        stage.Restart(Seconds(closed));
        framework::StartedGame::WaitForMenu(stage);
        stage.Advance(Seconds(3));
    }
    std::string News() const { return framework::StartedGame::TextOf(stage, "Ribbon/Title"); }
    static PVPArenaFeature& Arena() { return *framework::QNGC::Feature<PVPArenaFeature>(); }

    bool isSunday = false;
    const engine::TempFolder folders[2];
    engine::Stage* clock = nullptr;
    services::LocalServices own{[this] { return clock ? clock->serviceTime : 0; }, folders[0].Path()},
        friends{[this] { return clock ? clock->serviceTime : 0; }, folders[1].Path()};
    engine::Stage stage{{.scene = "Start"}, [this] {
                            clock = &stage;
                            Join(engine::App::Get(), isSunday ? friends : own);
                            engine::Web::Get().mark = isSunday ? "friends" : "";
                        }};
};

TEST_F(OtherServicesTest, NoSeasonEndsBecauseHeIsElsewhere) {
    constexpr float day = 24 * 3600;
    framework::StartedGame::WaitForMenu(stage);
    Saves::Get().PutInt("tutorial_arena_number", 99);
    framework::Register(stage);
    own.store.Run("update seasons set id = id - 13");  // a year after he came
    Open(false, 60);
    engine::Finger(*stage.app).Tap("SeasonOver/Panel/Buttons/Yes");
    stage.Advance(Seconds(1));
    Arena().EndBattleWithInfiniteEnergy(true, 110);
    stage.Advance(Seconds(1));
    for (int week = 0; week < 2; ++week) {
        Open(true, day);
        EXPECT_EQ(News(), "");
        EXPECT_EQ(Arena().ActualState()->Season, 1);
        EXPECT_EQ(Arena().SeasonState().VictoryCount, 1) << "the next chest is his everywhere";
        Open(false, day);
        EXPECT_EQ(News(), "");
        EXPECT_EQ(Arena().ActualState()->Season, 14);
        EXPECT_EQ(Arena().ActualState()->PlayerPoints, 110);
    }
}

TEST(RoomsTest, DuelsMeetWhereTheSettingsSay) {
    app::RegisterClasses();
    framework::OwnContent content;
    for (const std::string address : {"", "127.0.0.1:9"}) {  // nobody is there
        content.Write("config/game_server_defaults.json", R"({"rooms": ")" + address + "\"}");
        engine::Stage stage({.scene = "Start", .content = content.Path()});
        framework::StartedGame::WaitForMenu(stage);
        framework::Register(stage);
        stage.Advance(Seconds(3));
        EXPECT_EQ(PhotonManager::Get().InLobby(), address.empty());
    }
}

}  // namespace
}  // namespace game
