#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "game/ui/meta/arena/PvPLobby.h"
#include "tests/framework/started/StartedGame.h"

namespace game {
namespace {

using CustomGameClanButtonTest = framework::StartedGame;

TEST_F(CustomGameClanButtonTest, LeadsToTheDuels) {
    const auto button = engine::Assets::Get().LoadNow<engine::Template>("templates/screens/menu/ClanGameButton");
    engine::Instantiate(&button->Root(), engine::Scenes::Get().Find<engine::Canvas>()->Owner());
    Tap("ClanGameButton");
    EXPECT_EQ(PvPLobby::Get().CurrentScreen(), PvPLobby::Screen::Lobby);
}

}  // namespace
}  // namespace game
