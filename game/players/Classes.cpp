#include "game/players/Classes.h"

#include "engine/base/Classes.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

void RegisterPlayers() {
    engine::Classes::Get().Add<PlayerController>("PlayerController").Add<PlayerControllerAI>("PlayerControllerAI");
}

}  // namespace game
