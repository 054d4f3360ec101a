#include "game/units/effects/AlchemistPuddleEffect.h"

#include "game/data/MainGameData.h"
#include "game/players/PlayerController.h"
#include "game/units/IAttacker.h"
#include "game/units/shots/AlchemistPuddle.h"

namespace game {

engine::Task<> AlchemistPuddleEffect::InvokeEffect(Hit hit, const EffectModel& with) const {
    const auto* attacker = dynamic_cast<const IAttacker*>(hit.attacker.Remains());
    const auto* model = CastToType<ModelSpawnMapObject>(MainGameData::Get().GetModelFromName(puddle));
    PlayerController* owner = hit.attacker->AttachedPlayerController.Get();
    if (!attacker || !model || !owner)
        co_return;
    MapObject& left = owner->SpawnOne(*model, {.position = hit.target->Position()});
    dynamic_cast<AlchemistPuddle&>(left).StartAttackUnitInRadius(with[EffectParam::Radius], with[EffectParam::Duration],
                                                                 hit.attacker->Attack, attacker->AttackTime);
}

}  // namespace game
