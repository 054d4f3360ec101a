/*
 * Registers the component classes of the units with the engine in a single call. The list is
 * written by hand, so a new component has to be added to it to be registered here.
 */
#include "game/units/Classes.h"

#include "engine/base/Classes.h"
#include "game/units/ClipSounds.h"
#include "game/units/DepthOrder.h"
#include "game/units/HpMapObject.h"
#include "game/units/MapObject.h"
#include "game/units/PoolDamageText.h"
#include "game/units/SpineAnimation.h"
#include "game/units/touch/MapObjectTouch.h"
#include "game/units/touch/UnitSelectController.h"
#include "game/units/worker/StateUnit.h"
#include "game/units/worker/Worker.h"

namespace game {

void RegisterUnits() {
    engine::Classes::Get()
        .Add<ClipSounds, DepthOrder, HpMapObject, MapObject, MapObjectTouch, PoolDamageText, SpineAnimation, StateUnit,
             UnitSelectController, Worker>();
}

}  // namespace game
