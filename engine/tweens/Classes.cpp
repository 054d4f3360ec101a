#include "engine/tweens/Classes.h"

#include "engine/base/Classes.h"
#include "engine/tweens/Switches.h"

namespace engine {

void RegisterTweens() { Classes::Get().Add<Switches>(); }

}  // namespace engine
