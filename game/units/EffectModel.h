#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "engine/base/Archive.h"

namespace game {
class Effect;
class Hit;
class MapObject;

class EffectModel {
public:
    void Describe(engine::Archive& archive);

    float operator[](std::string_view param) const;  // 0 if the record doesn't give the parameter

    // True: the owner's abilities are not started here, because another device plays the owner.
    static bool CheckNotUseEffect(const MapObject& owner);
    // Starts the ability on `mapObject`. False: it failed its chance, or it is still acting there and can't be
    // repeated.
    bool TryConfirmEffect(MapObject& mapObject, const Hit& hit) const;

    engine::Asset<Effect> effect;
    std::map<std::string, float, std::less<>> effectsParams;
};

}  // namespace game
