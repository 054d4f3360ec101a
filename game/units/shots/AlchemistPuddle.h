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
    static bool ConditionEnemy(const MapObject& mapObject);  // true: the puddle hurts it, even if it is invisible

private:
    engine::Task<> Burn(float radius, float duration, float attack, float interval);

    engine::Ref<engine::Particles> radiusParticle1, radiusParticle2;
};

}  // namespace game
