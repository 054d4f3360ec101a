#include "game/map/ground/Classes.h"

#include "engine/base/Classes.h"
#include "game/map/ground/MapGround.h"
#include "game/map/ground/Wilderness.h"

namespace game {

void RegisterGround() { engine::Classes::Get().Add<MapGround, Wilderness>(); }

}  // namespace game
