#pragma once

#include "engine/base/Referable.h"

namespace game {
class MapObject;
enum class EffectCategory;

// A blow or a shot, from its beginning until it has landed. What flies still hurts after its attacker has fallen.
class Hit {
public:
    engine::Keep<MapObject> attacker;  // none: the hit is only seen, and hurts nobody
    engine::Ref<MapObject> target;
    bool isUseEffect = true;  // false: an ability strikes with it, and it starts no others
    float damage = 0;         // that the target has just taken, for those who answer it

    bool Starts(EffectCategory moment) const;  // one of the attacker's abilities, in place of what would happen else
    void Land() const;
    void Hurt(float amount) const;  // the target, and the attacker is paid for a kill
};

}  // namespace game
