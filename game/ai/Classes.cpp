/*
 * Adds the agent's class to the engine's registry, then lets workers, opponents and bots add
 * theirs.
 */
#include "game/ai/Classes.h"

#include "engine/base/Classes.h"
#include "game/ai/FsmAgent.h"
#include "game/ai/bots/Classes.h"
#include "game/ai/opponents/Classes.h"
#include "game/ai/workers/Classes.h"

namespace game {

void RegisterMinds() {
    engine::Classes::Get().Add<FsmAgent>();
    RegisterWorkerMind();
    RegisterOpponentMind();
    RegisterBotMind();
}

}  // namespace game
