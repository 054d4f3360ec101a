#include "game/ui/battle/Classes.h"

#include "engine/base/Classes.h"
#include "game/ui/battle/HighlightPlace.h"
#include "game/ui/battle/MapInput.h"
#include "game/ui/battle/MapTargetIronUI.h"
#include "game/ui/battle/RtsRaycaster.h"
#include "game/ui/battle/StateUnit.h"

namespace game {

void RegisterBattleScreen() {
    engine::Classes::Get()
        .Add<HighlightPlace>("HighlightPlace")
        .Add<MapInput>("MapInput")
        .Add<MapTargetIronUI>("MapTargetIronUI")
        .Add<MapTargetUI>("MapTargetUI")
        .Add<RtsRaycaster>("RtsRaycaster")
        .Add<StateUnit>("StateUnit");
}

}  // namespace game
