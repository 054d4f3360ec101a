/*
 * Hides its object at the start; from then on each HighlightNotWalkable message shows it if
 * IsCanWalk is true and hides it otherwise.
 */
#include "game/map/NotWalkableZone.h"

#include "engine/core/Broker.h"
#include "engine/objects/Object.h"
#include "game/common/GameMessages.h"

namespace game {

void NotWalkableZone::OnStart() {
    engine::Broker::Get().Connect(this, MessageID::HighlightNotWalkable, &NotWalkableZone::OnHighlight);
    Owner()->SetActive(false);
}

void NotWalkableZone::OnHighlight(const HighLightNotWalkableMsg& message) { Owner()->SetActive(message.IsCanWalk); }

}  // namespace game
