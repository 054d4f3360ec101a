#include "game/units/EffectModel.h"

namespace game {

void EffectModel::Describe(engine::Archive& archive) { archive("effect", effect)("effectsParams", effectsParams); }

float EffectModel::GetValue(const std::string& key) const {
    const auto found = effectsParams.find(key);
    return found == effectsParams.end() ? 0 : found->second;
}

}  // namespace game
