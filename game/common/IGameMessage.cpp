/*
 * Hands a game message over to the engine's message broker.
 */
#include "game/common/IGameMessage.h"

#include "engine/core/Broker.h"

namespace game {

void Publish(const IGameMessage& message) { engine::Broker::Get().Publish(message); }

}  // namespace game
