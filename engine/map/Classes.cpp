/*
 * Adds the component types of the map to the shared class registry in a single call; a further
 * component type has to join the list in RegisterMap.
 */
#include "engine/map/Classes.h"

#include "engine/base/Classes.h"
#include "engine/map/Camera.h"
#include "engine/map/FogView.h"
#include "engine/map/LineView.h"
#include "engine/map/Particles.h"
#include "engine/map/SightCircle.h"
#include "engine/map/SightGrid.h"
#include "engine/map/SpriteView.h"
#include "engine/map/Tilemap.h"
#include "engine/map/TouchShape.h"

namespace engine {

void RegisterMap() {
    Classes::Get().Add<Camera, FogView, LineView, Particles, SightCircle, SightGrid, SpriteView, Tilemap, TouchShape>();
}

}  // namespace engine
