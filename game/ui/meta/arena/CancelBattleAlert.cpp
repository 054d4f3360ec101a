/*
 * Fills the alert once, when it starts, and returns to the lobby on Ok.
 */
#include "game/ui/meta/arena/CancelBattleAlert.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/ui/meta/arena/PvPLobby.h"

namespace game {

void CancelBattleAlert::Describe(engine::Archive& archive) {
    archive.Needs("Content/Room", opponentInfoView).Needs("Content/Text", text).Needs("Ok", ok);
}

void CancelBattleAlert::OnStart() {
    // The room and the reason are read here and not again, so set both before OnStart runs.
    opponentInfoView->Show(room);
    text->text = engine::TextTable::Get().Find(reason);
    ok->onClick.Connect(this, [] { PvPLobby::Get().OpenScreen(PvPLobby::Screen::Lobby); });
}

}  // namespace game
