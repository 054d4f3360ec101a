/*
 * Lists the duels that a player can join and leads to a room, the battle history and the alerts
 * for leaders and new duels. PhotonManager keeps the known rooms; each of its updates runs
 * UpdateRooms, which filters them into `rooms` and rebuilds the rows from it. A press on a row
 * comes back to EnterRoom as an index into the same vector.
 */
#include "game/ui/meta/arena/LobbyScreen.h"

#include "engine/canvas/Text.h"
#include "engine/language/LetterCase.h"
#include "engine/match/RoomClient.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/uikit/Rows.h"
#include "game/arena/ArenaConfig.h"
#include "game/arena/ArenaManager.h"
#include "game/battle/net/PhotonManager.h"
#include "game/common/P.h"
#include "game/ui/meta/arena/CreateRoomAlert.h"
#include "game/ui/meta/arena/LeaderListAlert.h"
#include "game/ui/meta/arena/PvPLobby.h"
#include "game/ui/meta/arena/RoomPreview.h"
#include "remote/Invitation.h"

namespace game {

void LobbyScreen::Describe(engine::Archive& archive) {
    archive.Needs("Waiting", waitPlayersText).Needs("Rooms/View/Content", rows).Needs("Nobody", nobody);
    archive.Needs("Nobody/Text", nobodyText);
    archive.Needs("Leaders", leaders).Needs("History", history).Needs("Create", create).Needs("Arena", arena);
}

void LobbyScreen::OnStart() {
    leaders->onClick.Connect(this, [] { PvPLobby::Get().ShowAlert<LeaderListAlert>("menu/Leaders"); });
    history->Owner()->SetActive(P::Get().arenaConfig->BattleHistoryEnabled);
    history->onClick.Connect(this, [] { ArenaManager::Get().OpenBattleHistoryScreen(); });
    create->onClick.Connect(this, [] { PvPLobby::Get().ShowAlert<CreateRoomAlert>("menu/CreateRoom"); });
    rows->onPress.Connect(this, &LobbyScreen::EnterRoom);
    PhotonManager::Get().OnRoomListUpdateCallback.Connect(this, &LobbyScreen::UpdateRooms);
    // The rooms may have arrived before this screen opened, so the first fill doesn't wait for an
    // event.
    UpdateRooms();
}

void LobbyScreen::UpdateRooms() {
    rooms.clear();
    for (const auto& [name, data] : PhotonManager::Get().CachedRoomData())
        if (data.GameMode == GameMode::CustomPvP && !data.IsFull)
            rooms.push_back({name, data});
    waitPlayersText->text = engine::TextTable::Get().Find("WAIT_PLAYERS") + " [" + std::to_string(rooms.size()) + "]";
    nobody->SetActive(rooms.empty());
    const bool isAlone = remote::OwnInvitation::Get().IsAlone();
    create->Owner()->SetActive(!isAlone);
    arena->SetActive(isAlone);
    // Players with other data take precedence, even if the player is alone. The text lies inside
    // `nobody`, so it's seen only while the list is empty.
    nobodyText->text =
        engine::TextTable::Get().Find(PhotonManager::Get().OthersHaveOtherData() ? "OTHERS_WAIT_WITH_OTHER_NUMBERS"
                                      : isAlone                                  ? "ALONE_IN_THE_LOBBY"
                                                                                 : "NOBODY_IS_WAITING_OPEN_A_DUEL");
    rows->Show<RoomPreview>(rooms);
}

void LobbyScreen::EnterRoom(std::size_t place) {
    // Copied before OpenScreen closes this screen's window, as JoinRoom still needs the name. An
    // index past the end makes at() throw.
    const std::string name = rooms.at(place).name;
    // The room's screen has to exist before the join starts, since it subscribes to onJoined when
    // it's created.
    PvPLobby::Get().OpenScreen(PvPLobby::Screen::Room);
    PhotonManager::Get().JoinRoom(name, {}, [](GameMode) {
        // Read before OpenScreen, which leaves the room and may thereby change the state.
        const bool isOnline = engine::RoomClient::Get().State() != engine::RoomState::Offline;
        PvPLobby::Get().OpenScreen(PvPLobby::Screen::Lobby);
        if (PhotonManager::Get().IsLockedOut())
            return;
        framework::ShowToast(framework::NotificationType::Warning,
                             isOnline ? "DUEL_NO_LONGER_OPEN" : "CLANS_NOTIF_ERROR_NETWORK_CONNECTION");
    });
}

}  // namespace game
