#include "game/ui/meta/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/meta/PriceButtonView.h"

namespace game {

void RegisterMenus() { engine::Classes::Get().Add<PriceButtonView>("PriceButtonView"); }

}  // namespace game
