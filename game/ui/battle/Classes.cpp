#include "game/ui/battle/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/battle/MapInput.h"
#include "game/ui/battle/MapTargetIronUI.h"
#include "game/ui/battle/RtsRaycaster.h"

namespace game {

void RegisterBattleScreen() {
    engine::Classes::Get()
        .Add<MapInput>("MapInput")
        .Add<MapTargetIronUI>("MapTargetIronUI")
        .Add<MapTargetUI>("MapTargetUI")
        .Add<RtsRaycaster>("RtsRaycaster");
}

}  // namespace game
