#pragma once

#include "game/units/Adjustable.h"

namespace game {
class Hit;
class MapObject;

// Whoever attacks, with blows or with shots: fighters and towers.
class IAttacker {
public:
    virtual ~IAttacker() = default;

    Adjustable<float> AttackTime = 0.5f;  // seconds between two hits
    Adjustable<bool> PauseAttack;         // begins no new attack
    float IncreaseDamage = 0;             // on top of the next hit that lands
    bool AttackIsCommited = false;        // a hit of its own has landed since it was last told to attack

    virtual float AttackDistance() const = 0;
    virtual void DecrementHpOnTarget(const Hit& hit) = 0;  // strikes, or shoots what lands later
    virtual void CheckAddGold(MapObject& target) {}        // after each hit: fighters are paid for a kill, once
};

}  // namespace game
