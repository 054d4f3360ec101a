#include "game/units/effects/EffectsUnit.h"

#include "engine/objects/Pick.h"
#include "game/common/PlayParticle.h"

namespace game {

void EffectsUnit::Describe(engine::Archive& archive) {
    const auto effect = [&](const char* name, EffectName effectName) {
        archive(name, assetsWithEffects[static_cast<std::size_t>(effectName)]);
    };
    effect("fireUnitEffect", EffectName::Fire);
    effect("stunUnitEffect", EffectName::Stun);
    effect("electricUnitEffect", EffectName::Electric);
    effect("healUnitEffect", EffectName::Heal);
    effect("splashUnitEffect", EffectName::Splash);
    effect("shieldUnitEffect", EffectName::Shield);
}

void EffectsUnit::PlayEffect(EffectName effectName, bool isAddToStack, bool isUseEvent) {
    if (isUseEvent)
        onPlayEffect.Raise(effectName, isAddToStack);
    const engine::Ref<PlayParticle>& effect = assetsWithEffects.at(static_cast<std::size_t>(effectName));
    if (!effect)
        return;
    if (isAddToStack)
        currentPlayEffects.push_back(effect);
    effect->Play();
}

void EffectsUnit::StopCurrent(bool isUseEvent) {
    if (isUseEvent)
        onStopCurrent.Raise();
    if (currentPlayEffects.empty())
        return;
    if (currentPlayEffects.back())
        currentPlayEffects.back()->Stop();
    currentPlayEffects.pop_back();
}

void EffectsUnit::PauseCurrent(bool isPause, bool isUseEvent) {
    if (isUseEvent)
        onPauseCurrent.Raise(isPause);
    for (const engine::Ref<PlayParticle>& effect : currentPlayEffects)
        if (effect)
            isPause ? effect->Stop() : effect->Play();
}

}  // namespace game
