#include "game/units/EffectModel.h"

#include "game/units/Effect.h"

namespace game {

void EffectModel::Describe(engine::Archive& archive) { archive("effect", effect)("effectsParams", effectsParams); }

float EffectModel::operator[](std::string_view param) const {
    const auto found = effectsParams.find(param);
    return found == effectsParams.end() ? 0 : found->second;
}

bool EffectModel::CheckNotUseEffect(const MapObject& owner) { return !owner.IsPlayedHere(); }

bool EffectModel::TryConfirmEffect(MapObject& mapObject, const Hit& hit) const {
    if ((!effect->IsRepeated() && mapObject.Effects.CheckEffect(*effect)) || !effect->ConfirmByChance(*this))
        return false;
    mapObject.Effects.BeginEffect(hit, *this);
    return true;
}

}  // namespace game
