#include "game/map/ground/Classes.h"

#include "engine/base/Classes.h"
#include "game/map/ground/Grove.h"
#include "game/map/ground/MapGround.h"

namespace game {

void RegisterGround() { engine::Classes::Get().Add<Grove>("Grove").Add<MapGround>("MapGround"); }

}  // namespace game
