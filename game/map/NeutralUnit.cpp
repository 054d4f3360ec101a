/*
 * Start begins a task that waits one frame and then destroys the component. ConditionObj is
 * independent of this and accepts only fighting units and workers.
 */
#include "game/map/NeutralUnit.h"

#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/worker/Worker.h"

namespace game {

void NeutralUnit::OnStart() { Start(FindUnit()); }

bool NeutralUnit::ConditionObj(const MapObject& mapObject) {
    return dynamic_cast<const FightUnit*>(&mapObject) || dynamic_cast<const Worker*>(&mapObject);
}

engine::Task<> NeutralUnit::FindUnit() {
    co_await engine::NextFrame();
    engine::Destroy(this);
}

}  // namespace game
