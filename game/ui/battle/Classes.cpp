#include "game/ui/battle/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/battle/MapInput.h"
#include "game/ui/battle/MapTargetIronUI.h"

namespace game {

void RegisterBattleScreen() {
    engine::Classes::Get()
        .Add<MapInput>("MapInput")
        .Add<MapTargetIronUI>("MapTargetIronUI")
        .Add<MapTargetUI>("MapTargetUI");
}

}  // namespace game
