#include "game/units/shots/Classes.h"

#include "engine/base/Classes.h"
#include "game/units/shots/AlchemistPuddle.h"
#include "game/units/shots/Bullet.h"
#include "game/units/shots/DistanceFightUnit.h"
#include "game/units/shots/Healer.h"
#include "game/units/shots/MovableBullet.h"

namespace game {

void RegisterShots() {
    engine::Classes::Get().Add<AlchemistPuddle, Bullet, DistanceFightUnit, Healer, MovableBullet>();
}

}  // namespace game
