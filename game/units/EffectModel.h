#pragma once

#include <map>
#include <string>

#include "engine/base/Archive.h"
#include "game/units/Effect.h"

namespace game {

// An ability, and how strong it is for the one who has it.
class EffectModel {
public:
    void Describe(engine::Archive& archive);

    float GetValue(const std::string& key) const;  // 0 for what is not set

    engine::Asset<Effect> effect;
    std::map<std::string, float> effectsParams;  // "chance", "duration"
};

}  // namespace game
