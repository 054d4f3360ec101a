#pragma once

#include "engine/base/Referable.h"

namespace game {
class MapObject;
enum class EffectCategory;

// A blow or a shot, from its start until it lands. A shot in flight still hurts after the attacker has died.
class Hit {
public:
    engine::Keep<MapObject> attacker;  // null for shots that are only shown, and for abilities that react to damage
    engine::Ref<MapObject> target;
    bool isUseEffect = true;  // false: the hit starts no abilities, because an ability or another device has caused it
    float damage = 0;         // for abilities that react to a hit: the damage that the target has just taken

    // Tries one of the attacker's abilities for this moment. True: the caller must leave out what would happen
    // otherwise, such as the ordinary blow.
    bool TryAbility(EffectCategory moment) const;
    void Land() const;
    void Hurt(float amount) const;  // damages the target; a fighter's player earns gold if that kills it
};

}  // namespace game
