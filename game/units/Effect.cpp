#include "game/units/Effect.h"

#include "engine/base/Random.h"
#include "engine/sound/SoundClip.h"
#include "engine/translations/TextTable.h"
#include "game/common/P.h"
#include "game/data/units/ModelMapObject.h"
#include "game/units/EffectParam.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/effects/EffectsUnit.h"

namespace game {

void Effect::Describe(engine::Archive& archive) { archive("soundAttack", soundAttack); }

bool Effect::ConfirmByChance(const EffectModel& with) const {
    const float chance = with[EffectParam::Chance];
    return chance >= 1 || (chance > 0 && engine::Random::Get().Unit() < chance);
}

EffectName Effect::PlayAnimationEffect() const { return EffectName::none; }

std::string Effect::LocalizedName() const { return engine::TextTable::Get().Find(TextKey()); }

std::string Effect::LocalizedDescription(const EffectModel& with, const ModelMapObject& owner) const {
    return engine::TextTable::Get().Find(DescriptionKey(), TextArguments(with, owner));
}

float Effect::ValueOf(const ModelMapObject& owner, UpgradableParam param) {
    return P::Get().MenuUpgradeWorker->GetPropertyDataByName(owner.idObject, param).GetValueFloat();
}

}  // namespace game
