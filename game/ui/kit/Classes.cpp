#include "game/ui/kit/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/kit/PriceButton.h"
#include "game/ui/kit/TimerContainer.h"

namespace game {

void RegisterKit() { engine::Classes::Get().Add<PriceButton, TimerContainer>(); }

}  // namespace game
