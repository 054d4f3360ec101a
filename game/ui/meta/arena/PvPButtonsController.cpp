/*
 * Keeps the PvPButtons below this object in step with the connection and the season. OnStart hands
 * them their sprites and subscribes; from then on each event leads to UpdateState, which shows or
 * hides the container and passes the result of InLobby to the buttons. InLobby and OnChange are
 * static, so PvPLobbyButton can follow the same rules without a controller.
 */
#include "game/ui/meta/arena/PvPButtonsController.h"

#include "engine/match/RoomClient.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/arena/gameserver/GameServerFeature.h"
#include "framework/core/QNGC.h"
#include "game/battle/net/PhotonManager.h"
#include "game/common/P.h"
#include "game/ui/meta/arena/PvPButton.h"

namespace game {

using engine::RoomClient;
using engine::RoomState;
using framework::QNGC;

void PvPButtonsController::Describe(engine::Archive& archive) {
    archive("defaultSprite", defaultSprite)("disableSprite", disableSprite);
    archive.Finds("Container", container);
}

void PvPButtonsController::OnStart() {
    // Has to precede the first UpdateState, as a button's looks use the sprites it gets here.
    for (PvPButton* button : Owner()->GetBelow<PvPButton>())
        button->Initialize(defaultSprite, disableSprite);
    OnChange(this, [this] { UpdateState(); });
    UpdateState();
}

void PvPButtonsController::OnChange(const engine::Component* owner, const std::function<void()>& update) {
    // A feature that doesn't exist at the time of the call is skipped and not looked up again
    // later.
    if (auto* server = QNGC::Feature<framework::GameServerFeature>())
        server->PlayerCore.UserRegistered.Connect(owner, update);
    if (auto* arena = P::Get().Arena())
        arena->ArenaSynchronized.Connect(owner, update);
    for (auto* change : {&RoomClient::Get().onLobby, &RoomClient::Get().onJoined, &RoomClient::Get().onLeft})
        change->Connect(owner, update);
    RoomClient::Get().onDisconnected.Connect(owner, [update](const std::string&) { update(); });
}

bool PvPButtonsController::InLobby() {
    const RoomState state = RoomClient::Get().State();
    // Relies on the order of RoomState: InLobby and the values after it count as connected.
    return PhotonManager::IsPvPActive() && state >= RoomState::InLobby;
}

void PvPButtonsController::UpdateState() {
    SetContainerActive(PhotonManager::IsPvPActive());
    for (PvPButton* button : Owner()->GetBelow<PvPButton>())
        button->UpdateState(InLobby());
}

void PvPButtonsController::SetContainerActive(bool active) {
    if (container)
        container->SetActive(active);
}

}  // namespace game
