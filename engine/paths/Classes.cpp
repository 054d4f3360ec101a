#include "engine/paths/Classes.h"

#include "engine/base/Classes.h"
#include "engine/paths/NavAgent.h"
#include "engine/paths/NavObstacle.h"
#include "engine/paths/NavSurface.h"
#include "engine/paths/NavZone.h"

namespace engine {

void RegisterPaths() { Classes::Get().Add<NavSurface, NavZone, NavObstacle, NavAgent>(); }

}  // namespace engine
