#include "game/ui/kit/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/kit/PriceButton.h"

namespace game {

void RegisterKit() { engine::Classes::Get().Add<PriceButton, PriceButtonView>(); }

}  // namespace game
