/*
 * Hands the player controller classes, including the sender and receiver variants for network
 * play, to the engine's class registry.
 */
#include "game/players/Classes.h"

#include "engine/base/Classes.h"
#include "game/players/net/NetControllers.h"

namespace game {

void RegisterPlayers() {
    engine::Classes::Get()
        .Add<PlayerController, PlayerControllerAI, PlayerControllerPhotonSender, PlayerControllerPhotonReceiver,
             PlayerControllerAISender, PlayerControllerAIReceiver>();
}

}  // namespace game
