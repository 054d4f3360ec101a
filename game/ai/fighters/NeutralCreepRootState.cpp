/*
 * Reads the creeps' return distance from the AI configuration at each call.
 */
#include "game/ai/fighters/NeutralCreepRootState.h"

#include "game/common/P.h"
#include "game/data/AiConfig.h"

namespace game {

float NeutralCreepRootState::ReturnDistance() { return P::Get().AiConfig->NeutralCreepReturnDistance; }

}  // namespace game
