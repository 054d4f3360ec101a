#include "game/units/EffectModel.h"

#include "game/units/Effect.h"

namespace game {

void EffectModel::Describe(engine::Archive& archive) { archive("effect", effect)("effectsParams", effectsParams); }

float EffectModel::operator[](std::string_view param) const {
    const auto found = effectsParams.find(param);
    return found == effectsParams.end() ? 0 : found->second;
}

}  // namespace game
