/*
 * Adds Raycaster to the shared Classes registry when RegisterTouch is called.
 */
#include "engine/touch/Classes.h"

#include "engine/base/Classes.h"
#include "engine/touch/Raycaster.h"

namespace engine {

void RegisterTouch() { Classes::Get().Add<Raycaster>(); }

}  // namespace engine
