#include "game/units/shots/AlchemistPuddle.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Waits.h"
#include "engine/map/Particles.h"
#include "engine/objects/Pick.h"
#include "game/units/Surroundings.h"

namespace game {

namespace {

// The least time between two hits of a puddle, in seconds, even if its alchemist attacks without a pause.
constexpr float shortestInterval = 0.02f;

}  // namespace

void AlchemistPuddle::Describe(engine::Archive& archive) {
    MapObject::Describe(archive);
    archive("radiusParticle1", radiusParticle1)("radiusParticle2", radiusParticle2);
}

bool AlchemistPuddle::ConditionEnemy(const MapObject& mapObject) {
    return !mapObject.isNotDestroy && !mapObject.isBothPlayerOwner;
}

void AlchemistPuddle::StartAttackUnitInRadius(float radius, float duration, float attack, float speedAttack) {
    for (const auto& rim : {radiusParticle1, radiusParticle2})
        if (rim)
            rim->radius = radius;
    Start(Burn(radius, duration, attack, std::max(std::min(speedAttack, duration), shortestInterval)));
}

engine::Task<> AlchemistPuddle::Burn(float radius, float duration, float attack, float interval) {
    co_await engine::NextFrame();
    const int times = static_cast<int>(std::ceil(duration / interval - 0.001f));
    for (int i = 0; i < times; ++i) {
        for (MapObject* enemy :
             Surroundings(*this).FindObjectsInRadiusImmediate(radius, Whose::Enemies, ConditionEnemy))
            if (enemy->Exists())
                enemy->DecrementHp(attack, true);
        co_await engine::Seconds(interval);
    }
    DestroyMapObject();
}

}  // namespace game
