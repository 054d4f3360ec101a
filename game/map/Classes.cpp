#include "game/map/Classes.h"

#include "engine/base/Classes.h"
#include "game/map/MapContent.h"
#include "game/map/MapController.h"

namespace game {

void RegisterMap() { engine::Classes::Get().Add<MapContent>("MapContent").Add<MapController>("MapController"); }

}  // namespace game
