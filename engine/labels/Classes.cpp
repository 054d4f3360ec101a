/*
 * Makes LocalLabel known to the engine's shared class table.
 */
#include "engine/labels/Classes.h"

#include "engine/base/Classes.h"
#include "engine/labels/LocalLabel.h"

namespace engine {

void RegisterLabels() { Classes::Get().Add<LocalLabel>(); }

}  // namespace engine
