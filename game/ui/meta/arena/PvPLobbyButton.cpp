/*
 * Leads to the duels with friends and tells the player why that isn't possible yet. Events of the
 * connection, the season, the room list and the language all run UpdateState, which computes the
 * whole look afresh, so it doesn't matter which of them comes first.
 */
#include "game/ui/meta/arena/PvPLobbyButton.h"

#include "engine/canvas/Text.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/battle/net/PhotonManager.h"
#include "game/ui/battle/BlinkButton.h"
#include "game/ui/battle/LoadTower.h"
#include "game/ui/meta/arena/PvPButtonsController.h"
#include "game/ui/meta/arena/PvPLobby.h"

namespace game {

void PvPLobbyButton::Describe(engine::Archive& archive) { archive.Needs("Rooms/Amount", roomsCountText); }

void PvPLobbyButton::OnStart() {
    engine::Beside<engine::Button>(*this).onClick.Connect(this, [] {
        // Asked again at the moment of the click, and of PhotonManager, because the controller's
        // InLobby is also true for a player in a room.
        if (PhotonManager::Get().InLobby())
            PvPLobby::Get().OpenScreen(PvPLobby::Screen::Lobby);
    });
    PvPButtonsController::OnChange(this, [this] { UpdateState(); });
    PhotonManager::Get().OnRoomListUpdateCallback.Connect(this, &PvPLobbyButton::UpdateState);
    engine::TextTable::Get().onChanged.Connect(this, &PvPLobbyButton::UpdateState);
    UpdateState();
}

void PvPLobbyButton::UpdateState() {
    Owner()->SetActive(PhotonManager::IsPvPActive());
    const bool isConnected = PvPButtonsController::InLobby();
    engine::Beside<engine::Button>(*this).SetInteractable(isConnected);
    engine::Beside<BlinkButton>(*this).SetActiveBlink(isConnected);
    // LoadTower is optional. It runs as long as there is no number to show, even if the version
    // was refused.
    if (auto* dots = roomsCountText->Owner()->Get<LoadTower>())
        dots->SetEnabled(!isConnected);
    const engine::TextTable& texts = engine::TextTable::Get();
    // A refused version is told apart from an ordinary wait, because waiting won't help there: the
    // player has to update.
    if (isConnected)
        roomsCountText->text =
            texts.Find("ROOMS_COUNT", {PhotonManager::Get().GetRoomCountByGameMode(GameMode::CustomPvP)});
    else if (engine::RoomClient::Get().Refusal() == engine::RoomRefusal::OtherVersion)
        roomsCountText->text = texts.Find("UPDATE_NEEDED");
    else
        roomsCountText->text = texts.Find("CONNECTING") + "..";
}

}  // namespace game
