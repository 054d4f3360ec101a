#include "game/units/UnitEffects.h"

#include <algorithm>
#include <utility>

#include "engine/base/Random.h"
#include "engine/objects/Pick.h"
#include "game/units/Effect.h"
#include "game/units/effects/EffectsUnit.h"

namespace game {

// Lists an ability as acting on a map object, and shows it, for as long as this exists. Abilities of the category
// CoolDown aren't shown here.
class UnitEffects::Listed {
public:
    Listed(UnitEffects& effects, const Effect& effect)
        : effects(effects),
          effect(effect),
          seen(effects.owner,
               effect.GetCategory() == EffectCategory::CoolDown ? EffectName::none : effect.PlayAnimationEffect()) {
        effects.listEffects.push_back(&effect);
    }
    Listed(const Listed&) = delete;
    ~Listed() { effects.listEffects.erase(std::ranges::find(effects.listEffects, &effect)); }

private:
    UnitEffects& effects;
    const Effect& effect;
    const ShownEffect seen;
};

const EffectModel* UnitEffects::GetRandomEffectByCategory(EffectCategory category) const {
    const auto fits = [category](const EffectModel& model) { return model.effect->GetCategory() == category; };
    auto left = static_cast<int>(std::ranges::count_if(EffectModels, fits));
    if (left == 0)
        return nullptr;
    if (left > 1)
        left = engine::Random::Get().Range(0, left) + 1;
    for (const EffectModel& model : EffectModels)
        if (fits(model) && --left == 0)
            return &model;
    return nullptr;
}

bool UnitEffects::TryAbility(EffectCategory moment, const Hit& hit) const {
    const EffectModel* model = EffectModel::CheckNotUseEffect(owner) ? nullptr : GetRandomEffectByCategory(moment);
    if (!model)
        return false;
    const Effect& effect = *model->effect;
    MapObject* carrier = effect.IsMine() ? &owner : hit.target.Get();
    const bool acts = carrier && model->TryConfirmEffect(*carrier, hit);
    return moment == EffectCategory::AttackBeforeAnimation ? acts && effect.IsConfirmed(owner) : !effect.CanAttack();
}

void UnitEffects::UseCooldownEffect() {
    if (EffectModel::CheckNotUseEffect(owner))
        return;
    for (const EffectModel& model : EffectModels)
        if (model.effect->GetCategory() == EffectCategory::CoolDown)
            AddEffect(*model.effect, model.effect->InvokeEffect({.attacker = &owner, .target = {}}, model));
}

void UnitEffects::BeginEffect(const Hit& hit, const EffectModel& with) {
    const Effect& effect = *with.effect;
    if (effect.HoldsBack() && !owner.IsPlayedHere())
        return onBeginElsewhere.Raise(hit, with);
    owner.PlayOwnSound(effect.soundAttack);
    AddEffect(effect, effect.InvokeEffect(hit, with));
}

void UnitEffects::AddEffect(const Effect& effect, engine::Task<> act) {
    if (owner.Exists())
        owner.Start(Act(effect, std::move(act)));
}

void UnitEffects::TickCoolDownAnotherObjectEffect(EffectName effectName) const {
    if (auto* view = owner.Owner()->Get<EffectsUnit>())
        view->PlayEffect(effectName, false, true);
}

bool UnitEffects::CheckEffect(const Effect& effect) const {
    return std::ranges::find(listEffects, &effect) != listEffects.end();
}

engine::Task<> UnitEffects::Act(const Effect& effect, engine::Task<> act) {
    const Listed listed(*this, effect);
    co_await std::move(act);
}

}  // namespace game
