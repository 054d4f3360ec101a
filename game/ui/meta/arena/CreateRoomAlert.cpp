/*
 * Lets the player name a duel room and choose whether it is rated, then creates it.
 * OnInputFieldChanged keeps the warning and the button in step with both the typed name and the
 * room list.
 */
#include "game/ui/meta/arena/CreateRoomAlert.h"

#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/Toggle.h"
#include "game/arena/ArenaManager.h"
#include "game/battle/net/PhotonManager.h"
#include "game/players/PlayerData.h"
#include "game/ui/meta/arena/PvPLobby.h"

namespace game {

void CreateRoomAlert::Describe(engine::Archive& archive) {
    archive.Needs("Name", inputField).Needs("Taken", taken).Needs("Rated", toggleRating).Needs("Create", createButton);
}

void CreateRoomAlert::OnStart() {
    inputField->onChanged.Connect(this, [this](const std::string&) { OnInputFieldChanged(); });
    createButton->onClick.Connect(this, &CreateRoomAlert::CreateRoom);
    // Another player may create a room with the same name in the meantime.
    PhotonManager::Get().OnRoomListUpdateCallback.Connect(this, &CreateRoomAlert::OnInputFieldChanged);
    toggleRating->SetOn(true);
    inputField->SetValue(
        engine::TextTable::Get().Find("DUEL_OF_A_PLAYER", {PlayerData::GetMyPlayerData()->ShownName()}));
    // Sets the first state explicitly, whether or not SetValue has raised onChanged.
    OnInputFieldChanged();
}

bool CreateRoomAlert::IsTaken() const { return PhotonManager::Get().CachedRoomData().contains(inputField->Value()); }

void CreateRoomAlert::OnInputFieldChanged() {
    taken->SetActive(IsTaken());
    createButton->SetInteractable(!inputField->Value().empty() && !IsTaken());
}

void CreateRoomAlert::CreateRoom() {
    // Checks again at the click, and refreshes the warning instead of creating a second room with
    // that name.
    if (IsTaken())
        return OnInputFieldChanged();
    // Both inputs are read before the screen changes, so nothing below depends on this alert still
    // being there.
    const std::string name = inputField->Value();
    const bool isRated = toggleRating->IsOn();
    PvPLobby::Get().OpenScreen(PvPLobby::Screen::Room);
    // The empty callback is the one for success, as the room screen is already open. On failure
    // the lambda leads back to the lobby, and it captures nothing of this alert.
    PhotonManager::Get().CreateRoom(GameMode::CustomPvP, CastleConfigType::Arena,
                                    ArenaManager::GetRandomArenaCastleConfig(), name, isRated, {},
                                    [](GameMode) { PvPLobby::Get().OpenScreen(PvPLobby::Screen::Lobby); });
}

}  // namespace game
