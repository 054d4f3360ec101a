#include "game/ui/meta/arena/PvPLobbyButton.h"

#include "engine/canvas/Text.h"
#include "engine/match/Rooms.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/arena/GameServerFeature.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/QNGC.h"
#include "game/flow/net/PhotonManager.h"
#include "game/ui/meta/arena/PvPLobby.h"

namespace game {

using engine::Rooms;
using framework::QNGC;

void PvPLobbyButton::Describe(engine::Archive& archive) { archive.Needs("Rooms/Amount", roomsCountText); }

void PvPLobbyButton::OnStart() {
    Owner()->Get<engine::Button>()->onClick.Connect(this, [] {
        if (PhotonManager::Get().InLobby())
            PvPLobby::Get().OpenScreen(PvPLobby::Screen::Lobby);
    });
    if (auto* server = QNGC::Feature<framework::GameServerFeature>())
        server->PlayerCore.UserRegistered.Connect(this, &PvPLobbyButton::UpdateState);
    if (auto* arena = QNGC::Feature<framework::PVPArenaFeature>())
        arena->ArenaSynchronized.Connect(this, &PvPLobbyButton::UpdateState);
    for (auto* change : {&Rooms::Get().onLobby, &Rooms::Get().onJoined, &Rooms::Get().onLeft})
        change->Connect(this, &PvPLobbyButton::UpdateState);
    Rooms::Get().onDisconnected.Connect(this, [this](const std::string&) { UpdateState(); });
    PhotonManager::Get().OnRoomListUpdate.Connect(this, &PvPLobbyButton::UpdateState);
    UpdateState();
}

void PvPLobbyButton::UpdateState() {
    const auto* server = QNGC::Feature<framework::GameServerFeature>();
    const auto* arena = QNGC::Feature<framework::PVPArenaFeature>();
    Owner()->SetActive(server && server->PlayerCore.Registered() && arena && arena->Active());
    const engine::RoomState state = Rooms::Get().State();
    const bool isConnected = state != engine::RoomState::Offline && state != engine::RoomState::Connecting;
    Owner()->Get<engine::Button>()->SetInteractable(isConnected);
    roomsCountText->text = isConnected
                               ? engine::TextTable::Get().Find(
                                     "ROOMS_COUNT", {PhotonManager::Get().GetRoomCountByGameMode(GameMode::CustomPvP)})
                               : engine::TextTable::Get().Find("CONNECTING") + "..";
}

}  // namespace game
