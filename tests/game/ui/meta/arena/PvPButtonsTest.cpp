/*
 * Checks that the duel buttons of the menu follow the connection to the match rooms. The test
 * walks through one story in a fixed order: not yet in the lobby, in it, cut off, and joined
 * again. At these stages it reads the blinking container, the button's title and the lobby's
 * current screen, and the later steps rest on the state that the earlier ones leave behind.
 */
#include <nlohmann/json.hpp>

#include "engine/canvas/Canvas.h"
#include "engine/data/JsonText.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "game/battle/net/PhotonManager.h"
#include "game/ui/meta/arena/CustomPvpButton.h"
#include "game/ui/meta/arena/PvPLobby.h"
#include "tests/framework/started/Registered.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using PvPButtonsTest = framework::StartedGame;

TEST_F(PvPButtonsTest, OpenTheDuelsOnlyWhenTheRoomsAreConnected) {
    const auto view = engine::Template::Read(engine::ParseJson(R"({"name": "PvP", "components": [
        {"type": "UiRect", "sizeDelta": [400, 400]}, {"type": "PvPButtonsController"}], "children": [
        {"name": "Container", "components": [{"type": "UiRect"}], "children": [
            {"name": "Custom", "template": "kit/Button", "components": [{"type": "CustomPvpButton"}]}]}]})",
                                                               "PvP"),
                                             "templates/PvP");
    framework::Register(stage);
    const auto shines = [] { return engine::Scenes::Get().FindObject("Menu/Duels/BlinkContainer") != nullptr; };
    EXPECT_FALSE(shines()) << "nobody can press it yet";
    ASSERT_TRUE(stage.Until([] { return PhotonManager::Get().InLobby(); }));
    stage.Frames(2);
    EXPECT_TRUE(shines());
    // The button is created only after the connection is cut, so its very first title already has
    // to be the one for waiting.
    engine::RoomClient::Get().Disconnect();
    engine::Instantiate(&view->Root(), engine::Scenes::Get().Find<engine::Canvas>()->Owner());
    stage.Frames(2);
    EXPECT_EQ(TextOf("PvP/Container/Custom/Title"), "CONNECTING..");
    // Called on the component itself, without a finger: the handler has to refuse by its own check
    // while there is no lobby.
    engine::Scenes::Get().Find<CustomPvpButton>()->OnClick();
    EXPECT_EQ(PvPLobby::Get().CurrentScreen(), PvPLobby::Screen::None);

    PhotonManager::Get().Connect();
    ASSERT_TRUE(stage.Until([] { return PhotonManager::Get().InLobby(); }));
    EXPECT_EQ(TextOf("PvP/Container/Custom/Title"), "PvP");
    Tap("PvP/Container/Custom");
    EXPECT_EQ(PvPLobby::Get().CurrentScreen(), PvPLobby::Screen::Lobby);
    Tap("Lobby/Panel/Content/Arena");  // this button is shown because nobody else can come to these services
    EXPECT_EQ(PvPLobby::Get().CurrentScreen(), PvPLobby::Screen::None);
}

}  // namespace
}  // namespace game
