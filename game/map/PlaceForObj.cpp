/*
 * Remembers the building that stands here; binding another one replaces it.
 */
#include "game/map/PlaceForObj.h"

namespace game {

void PlaceForObj::BindObject(MapObject& object) { boundObject = &object; }

}  // namespace game
