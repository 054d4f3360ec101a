#include "engine/match/Classes.h"

#include "engine/base/Classes.h"
#include "engine/match/RoomView.h"

namespace engine {

void RegisterMatch() { Classes::Get().Add<RoomView>(); }

}  // namespace engine
