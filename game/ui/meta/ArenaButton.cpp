#include "game/ui/meta/ArenaButton.h"

#include "engine/objects/Beside.h"
#include "engine/objects/Scenes.h"
#include "engine/widgets/Button.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "game/common/P.h"
#include "game/start/MenuScene.h"
#include "game/ui/meta/arena/PvPLobby.h"

namespace game {

void ArenaButton::OnStart() { engine::Beside<engine::Button>(*this).onClick.Connect(this, &ArenaButton::OnClick); }

void ArenaButton::OnClick() {
    if (auto* screens = P::Get().Screens())
        screens->CoreScreensSystem().CloseClans();
    PvPLobby::Get().OpenScreen(PvPLobby::Screen::None);
    if (auto* menu = engine::Scenes::Get().Find<MenuScene>())
        menu->StartPvpGame();
}

}  // namespace game
