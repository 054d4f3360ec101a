#pragma once

#include "game/units/Adjustable.h"

namespace game {
class Hit;
class MapObject;

// Fighters and towers.
class IAttacker {
public:
    virtual ~IAttacker() = default;

    Adjustable<float> AttackTime = 0.5f;  // seconds between two hits
    Adjustable<bool> PauseAttack;
    float IncreaseDamage = 0;       // extra damage for the next hit that lands
    bool AttackIsCommited = false;  // one of its hits has landed; for fighters, since they were last sent to attack

    virtual float AttackDistance() const = 0;
    virtual void DecrementHpOnTarget(const Hit& hit) = 0;  // a blow does its damage at once, a shot when it arrives
    virtual void CheckAddGold(MapObject& target) {}  // called after each hit; a kill brings a fighter's player gold
};

}  // namespace game
