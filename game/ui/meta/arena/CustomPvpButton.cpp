/*
 * Opens the duel lobby, and shows by its look and text whether the connection to the lobby is
 * ready.
 */
#include "game/ui/meta/arena/CustomPvpButton.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Object.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/battle/net/PhotonManager.h"
#include "game/ui/meta/arena/PvPLobby.h"

namespace game {

void CustomPvpButton::OnClick() {
    // Asks for the current state, since the one last passed to UpdateState may be out of date.
    if (PhotonManager::Get().InLobby())
        PvPLobby::Get().OpenScreen(PvPLobby::Screen::Lobby);
}

void CustomPvpButton::UpdateState(bool inLobby) {
    // An inactive button keeps its old look until the next call that finds it active.
    if (!Owner()->IsActive())
        return;
    engine::Beside<engine::Button>(*this).SetInteractable(inLobby);
    if (inLobby) {
        SetButtonDefaultState();
        buttonText->text = PvPTxt;
    } else {
        SetButtonDisabledState();
        buttonText->text = engine::TextTable::Get().Find("CONNECTING", {}, engine::LetterCase::Upper) + DotsTxt;
    }
}

}  // namespace game
