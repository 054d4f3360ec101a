#include "game/units/effects/EffectsUnit.h"

#include <algorithm>
#include <iterator>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Renderer.h"
#include "game/common/PlayParticle.h"
#include "game/units/MapObject.h"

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
    effect("iceUnitEffect", EffectName::Ice);
    effect("chillUnitEffect", EffectName::Chill);
    archive("container", container);
}

PlayParticle* EffectsUnit::Find(EffectName effectName) {
    engine::Ref<PlayParticle>& effect = assetsWithEffects.at(static_cast<std::size_t>(effectName));
    if (!effect || effect->Owner()->Parent())
        return effect.Get();
    if (!engine::Renderer::IsWatched())
        return nullptr;
    effect = engine::Instantiate(effect.Get(), container ? container.Get() : Owner());
    return effect.Get();
}

void EffectsUnit::Begin(EffectName effectName) {
    if (PlayParticle* effect = Find(effectName)) {
        effect->Owner()->SetActive(true);
        effect->Play();
    }
}

void EffectsUnit::End(EffectName effectName) {
    if (PlayParticle* effect = Find(effectName)) {
        effect->Stop();
        effect->Owner()->SetActive(false);
    }
}

void EffectsUnit::PlayEffect(EffectName effectName, bool isAddToStack, bool isUseEvent) {
    if (isUseEvent)
        onPlayEffect.Raise(effectName, isAddToStack);
    if (isAddToStack && assetsWithEffects.at(static_cast<std::size_t>(effectName)))
        currentPlayEffects.push_back(effectName);
    Begin(effectName);
}

void EffectsUnit::StopCurrent(bool isUseEvent) {
    if (isUseEvent)
        onStopCurrent.Raise();
    if (currentPlayEffects.empty())
        return;
    End(currentPlayEffects.back());
    currentPlayEffects.pop_back();
}

void EffectsUnit::StopEffect(EffectName effectName) {
    const auto last = std::ranges::find(currentPlayEffects.rbegin(), currentPlayEffects.rend(), effectName);
    if (last == currentPlayEffects.rend())
        return;
    // Another device can only end the effect that was added last. So there, all effects that were added after this one
    // end, too, and start again.
    const std::vector<EffectName> above(last.base(), currentPlayEffects.end());
    currentPlayEffects.erase(std::prev(last.base()));
    for (std::size_t i = 0; i <= above.size(); ++i)
        onStopCurrent.Raise();
    for (const EffectName other : above)
        onPlayEffect.Raise(other, true);
    if (std::ranges::find(currentPlayEffects, effectName) == currentPlayEffects.end())
        End(effectName);
}

void EffectsUnit::PauseCurrent(bool isPause, bool isUseEvent) {
    if (isUseEvent)
        onPauseCurrent.Raise(isPause);
    for (const EffectName effectName : currentPlayEffects)
        isPause ? End(effectName) : Begin(effectName);
}

ShownEffect::ShownEffect(const MapObject& unit, EffectName effectName) : effectName(effectName) {
    if (effectName == EffectName::none)
        return;
    view = unit.Owner()->Get<EffectsUnit>();
    if (view)
        view->PlayEffect(effectName, true, true);
}

ShownEffect::~ShownEffect() {
    if (view)
        view->StopEffect(effectName);
}

}  // namespace game
