/*
 * Adds how a unit moves, attacks and can be hit to the fields that ModelSpawnMapObject reads and
 * writes.
 */
#include "game/data/units/InfoUnit.h"

namespace game {

void InfoUnit::Describe(engine::Archive& archive) {
    ModelSpawnMapObject::Describe(archive);
    archive("typeSelectedIcon", typeSelectedIcon)("positionInSpace", positionInSpace)("isAttackGround", isAttackGround)(
        "isAttackFly", isAttackFly)("isHitByMelee", isHitByMelee);
}

}  // namespace game
