#include <gmock/gmock.h>

#include "engine/match/Rooms.h"
#include "engine/rooms/RoomServer.h"
#include "engine/widgets/InputField.h"
#include "game/flow/BattleManager.h"
#include "game/flow/BattleSettings.h"
#include "game/flow/Saves.h"
#include "game/flow/net/PhotonManager.h"
#include "game/players/PlayerData.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

// Two people, each with a game of his own.
class DuelsTest : public testing::Test {
protected:
    static void SetUpTestSuite() { app::RegisterClasses(); }

    struct Device {
        explicit Device(engine::RoomServer& server)
            : stage({.scene = "Start"}, [&server] { engine::Rooms::Get().local = &server; }) {}
        void In() const { stage.app->TakeTurn(); }
        std::string TextOf(std::string_view end) const {
            In();
            return framework::StartedGame::TextOf(stage, end);
        }
        bool Fights() const {
            In();
            return BattleManager::IsRunning();
        }
        engine::Stage stage;
    };

    void SetUp() override {
        ASSERT_TRUE(Until([this] {
            return std::ranges::all_of(both, [](Device* device) {
                device->In();
                return engine::Scenes::Get().Named("MenuScene") && PhotonManager::Get().InLobby();
            });
        }));
        Wait(1);
        for (Device* device : both) {
            device->In();
            Saves::Get().PutInt("tutorial_arena_number", 99);
            Saves::Get().PutArray("slots_units0", {101, 111});
        }
    }
    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            time += 1 / 60.0;
            for (Device* device : both)
                device->stage.Frames();
        }
    }
    void Wait(float seconds) { Frames(static_cast<int>(seconds * 60)); }
    bool Until(const std::function<bool()>& condition, float seconds = 30) {
        for (int i = 0; i < static_cast<int>(seconds * 60) && !condition(); ++i)
            Frames(1);
        return condition();
    }
    void Tap(Device& device, std::string_view path) {
        device.In();
        engine::Finger(*device.stage.app).Tap(path);
        Wait(0.5f);
    }
    void OpenRoom() {
        Tap(here, "Menu/Duels");
        Tap(here, "Lobby/Panel/Content/Create");
        here.In();
        engine::Scenes::Get().FindObject("CreateRoom/Panel/Content/Name")->Get<engine::InputField>()->SetValue("brawl");
        Tap(here, "CreateRoom/Panel/Content/Create");
        Tap(there, "Menu/Duels");
        EXPECT_EQ(there.TextOf("RoomRow/Title"), "brawl");
        Tap(there, "RoomRow/End/Button");
        Wait(1);
    }

    double time = 0;
    engine::RoomServer server{[this] { return time; }};
    Device here{server}, there{server};
    Device* const both[2]{&here, &there};
};

TEST_F(DuelsTest, TwoWhoSearchFindEachOther) {
    Tap(here, "Menu/Fight");
    Tap(there, "Menu/Fight");
    ASSERT_TRUE(Until([this] { return here.Fights() && there.Fights(); }));
    here.In();
    EXPECT_EQ(BattleManager::Settings().GameMode, GameMode::QuickPvP);
    EXPECT_TRUE(BattleManager::IsNetGame());
    EXPECT_TRUE(BattleManager::Settings().RatingGame);
}

TEST_F(DuelsTest, WhoLosesTheOpponentHeFoundSearchesOn) {
    Tap(here, "Menu/Fight");
    there.In();
    engine::Finger(*there.stage.app).Tap("Menu/Fight");
    ASSERT_TRUE(Until([this] {
        there.In();
        return BattleManager::BattleState() == BattleState::Initializing;
    }));
    EXPECT_TRUE(BattleManager::IsNetGame());
    here.In();
    engine::Rooms::Get().Disconnect();
    ASSERT_TRUE(Until([this] {
        there.In();
        return BattleManager::BattleState() == BattleState::Ended;
    }));
    EXPECT_TRUE(Until([this] { return here.Fights() && there.Fights(); })) << "both were still searching";
}

TEST_F(DuelsTest, FriendsMeetByARoomsName) {
    OpenRoom();
    EXPECT_EQ(here.TextOf("BeginBattle/Panel/Content/Player/Title"), there.TextOf("Room/Panel/Content/Left/Title"));
    EXPECT_EQ(there.TextOf("Room/Panel/Content/Status/Title"), "THE BATTLE IS ABOUT TO BEGIN");
    Wait(8);
    EXPECT_FALSE(here.Fights());
    ASSERT_TRUE(Until([this] { return here.Fights() && there.Fights(); }, 10)) << "who does not answer, fights";
    here.In();
    EXPECT_EQ(BattleManager::Settings().GameMode, GameMode::CustomPvP);
}

TEST_F(DuelsTest, WhoIsNotWantedIsToldSo) {
    OpenRoom();
    Tap(here, "BeginBattle/Panel/Content/No");
    Wait(1);
    EXPECT_EQ(here.TextOf("Room/Panel/Content/Status/Title"), "WAITING FOR A SECOND PLAYER");
    EXPECT_EQ(there.TextOf("CancelBattle/Panel/Content/Room/Title"), "brawl");
    Tap(there, "CancelBattle/Panel/Content/Ok");
    Wait(1);
    EXPECT_EQ(there.TextOf("RoomRow/Title"), "brawl") << "he may try again";
    Tap(here, "Room/Panel/Content/Cancel");
    Wait(1);
    EXPECT_EQ(there.TextOf("RoomRow/Title"), "");
}

}  // namespace
}  // namespace game
