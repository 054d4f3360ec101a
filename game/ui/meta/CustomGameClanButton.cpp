#include "game/ui/meta/CustomGameClanButton.h"

#include "engine/base/Archive.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "engine/widgets/Button.h"
#include "framework/screens/ScreensController.h"
#include "framework/screens/ScreensFeature.h"
#include "game/common/P.h"
#include "game/ui/meta/arena/PvPLobby.h"

namespace game {

void CustomGameClanButton::Describe(engine::Archive& archive) { archive("id", id)("index", index); }

void CustomGameClanButton::OnStart() {
    engine::Beside<engine::Button>(*this).onClick.Connect(this, &CustomGameClanButton::OnClick);
}

void CustomGameClanButton::OnClick() {
    if (auto* screens = P::Get().Screens())
        screens->CoreScreensSystem().CloseClans();
    PvPLobby::Get().OpenScreen(PvPLobby::Screen::Lobby);
}

}  // namespace game
