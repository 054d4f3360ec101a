#include "game/units/Classes.h"

#include "engine/base/Classes.h"
#include "game/units/DepthOrder.h"
#include "game/units/HpDividers.h"
#include "game/units/HpMapObject.h"
#include "game/units/LevelBadge.h"
#include "game/units/MapObject.h"
#include "game/units/PoolDamageText.h"
#include "game/units/SpineAnimation.h"

namespace game {

void RegisterUnits() {
    engine::Classes::Get()
        .Add<DepthOrder>("DepthOrder")
        .Add<HpDividers>("HpDividers")
        .Add<HpMapObject>("HpMapObject")
        .Add<LevelBadge>("LevelBadge")
        .Add<MapObject>("MapObject")
        .Add<PoolDamageText>("PoolDamageText")
        .Add<SpineAnimation>("SpineAnimation");
}

}  // namespace game
