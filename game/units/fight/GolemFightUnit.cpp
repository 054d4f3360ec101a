/*
 * Picks an enemy in range, plays the throwing clip and shoots a copy of a bullet at that enemy
 * when the clip calls back. The target, the bullet and the radius wait in fields between
 * ThrowStone and Throw.
 */
#include "game/units/fight/GolemFightUnit.h"

#include "engine/objects/Object.h"
#include "game/common/SpineAnimNames.h"
#include "game/map/MapController.h"
#include "game/units/SpineAnimation.h"
#include "game/units/Surroundings.h"
#include "game/units/shots/Bullet.h"
#include "game/units/shots/DistanceFightUnit.h"

namespace game {

std::string GolemFightUnit::NameWithState(std::string_view name) const {
    return FightUnit::NameWithState(name) + (IsThrowStone ? "_2" : "_1");
}

void GolemFightUnit::ThrowStone(const engine::Object& source, float radius) {
    thrownAt = Surroundings(*this).FindObjectInRadius(radius, Whose::Enemies,
                                                      [](const MapObject& object) { return !object.isNotDestroy; });
    if (!thrownAt || !spineAnimation)
        return;
    stone = source.Get<Bullet>();
    radiusThrow = radius;
    Halt(false);
    spineAnimation->RotateSpineToDirection(thrownAt->Position());
    // NameWithState appends "_2" only while this flag is up, so it goes up before the clip is
    // requested and comes down directly afterwards.
    IsThrowStone = true;
    spineAnimation->PlaySpineAnimation(
        SpineAnimNames::Attack, [this] { Throw(); }, [this] { Halt(true); });
    IsThrowStone = false;
}

void GolemFightUnit::Throw() {
    // The target or the stone may have been destroyed since the clip began.
    if (!thrownAt || !stone || !Map)
        return;
    const Hit hit{.attacker = this, .target = thrownAt, .isUseEffect = false};
    DistanceFightUnit::ShotToTargetBuilder{*stone, *this, hit, radiusThrow, Position()}.Shot();
}

}  // namespace game
