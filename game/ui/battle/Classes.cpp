#include "game/ui/battle/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/battle/MapTargetIronUI.h"

namespace game {

void RegisterBattleScreen() {
    engine::Classes::Get().Add<MapTargetUI>("MapTargetUI").Add<MapTargetIronUI>("MapTargetIronUI");
}

}  // namespace game
