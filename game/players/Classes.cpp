#include "game/players/Classes.h"

#include "engine/base/Classes.h"
#include "game/players/net/NetControllers.h"

namespace game {

void RegisterPlayers() {
    engine::Classes::Get()
        .Add<PlayerController>("PlayerController")
        .Add<PlayerControllerAI>("PlayerControllerAI")
        .Add<PlayerControllerPhotonSender>("PlayerControllerPhotonSender")
        .Add<PlayerControllerPhotonReceiver>("PlayerControllerPhotonReceiver")
        .Add<PlayerControllerAISender>("PlayerControllerAISender")
        .Add<PlayerControllerAIReceiver>("PlayerControllerAIReceiver");
}

}  // namespace game
