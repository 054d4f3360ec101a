#pragma once

#include "game/units/MapObject.h"

namespace engine {
class Particles;
}

namespace game {

// Poison on the ground: hurts all enemies in it again and again, then dries up.
class AlchemistPuddle : public MapObject {
public:
    void Describe(engine::Archive& archive) override;

    void StartAttackUnitInRadius(float radius, float duration, float attack, float speedAttack);  // times in seconds
    static bool ConditionEnemy(const MapObject& mapObject);  // it hurts them; whoever is invisible still stands in it

private:
    engine::Task<> Burn(float radius, float duration, float attack, float interval);

    engine::Ref<engine::Particles> radiusParticle1, radiusParticle2;  // its rim
};

}  // namespace game
