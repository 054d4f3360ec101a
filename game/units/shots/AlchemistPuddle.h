#pragma once

#include "game/units/MapObject.h"

namespace engine {
class Particles;
}

namespace game {

class AlchemistPuddle : public MapObject {
public:
    void Describe(engine::Archive& archive) override;

    // `duration` and `speedAttack`, the time between two hits, are in seconds.
    void StartAttackUnitInRadius(float radius, float duration, float attack, float speedAttack);
    // True: the puddle can hurt this enemy.
    static bool ConditionEnemy(const MapObject& mapObject);

private:
    engine::Task<> Burn(float radius, float duration, float attack, float interval);

    engine::Ref<engine::Particles> radiusParticle1, radiusParticle2;
};

}  // namespace game
