#include "game/ui/kit/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/kit/ControlGradientInMenu.h"
#include "game/ui/kit/InterfaceSounds.h"
#include "game/ui/kit/PriceButton.h"
#include "game/ui/kit/ShownSound.h"

namespace game {

void RegisterKit() {
    engine::Classes::Get().Add<ControlGradientInMenu, InterfaceSounds, PriceButton, PriceButtonView, ShownSound>();
}

}  // namespace game
