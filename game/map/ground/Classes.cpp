/*
 * Adds the three ground components to the engine's class registry in one call.
 */
#include "game/map/ground/Classes.h"

#include "engine/base/Classes.h"
#include "game/map/ground/BarredGround.h"
#include "game/map/ground/MapGround.h"
#include "game/map/ground/Wilderness.h"

namespace game {

void RegisterGround() { engine::Classes::Get().Add<BarredGround, MapGround, Wilderness>(); }

}  // namespace game
