#include "game/ui/meta/arena/CancelBattleAlert.h"

#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "game/ui/meta/arena/PvPLobby.h"

namespace game {

void CancelBattleAlert::Describe(engine::Archive& archive) {
    archive.Needs("Content/Room", opponentInfoView).Needs("Ok", ok);
}

void CancelBattleAlert::OnStart() {
    opponentInfoView->Show(room);
    ok->onClick.Connect(this, [] { PvPLobby::Get().OpenScreen(PvPLobby::Screen::Lobby); });
}

}  // namespace game
