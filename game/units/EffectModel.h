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

// The names of abilities' parameters. Each ability lists those that it needs in RequireParams.
namespace EffectParam {

constexpr std::string_view Chance = "chance", Duration = "duration", CoolDown = "cool_down", Radius = "radius",
                           IncreaseDamage = "increase_damage", CountShoot = "count_shoot", CountTarget = "count_target",
                           ScaleDamagePerTime = "scale_damage_per_time", PercentRetardAttack = "percent_retard_attack",
                           PercentRetardSpeed = "percent_retard_speed", MagicShieldDuration = "magic_shield_duration",
                           PercentHealHp = "percent_heal_hp", FactorHpMagicShield = "factor_hp_magic_shield",
                           IsMineOrOther = "is_mine_or_other", Attack = "attack", MaxPercentValue = "maxPercentValue",
                           MinPercentValue = "minPercentValue";

}  // namespace EffectParam

// An ability, with its parameters for one kind of map object.
class EffectModel {
public:
    void Describe(engine::Archive& archive);

    float operator[](std::string_view param) const;  // 0 if the record doesn't give it

    // True: the owner's abilities are not started here, because another device plays the owner.
    static bool CheckNotUseEffect(const MapObject& owner);
    // Starts the ability on `mapObject`. False: it failed its chance, or it is still acting there and can't be
    // repeated.
    bool TryConfirmEffect(MapObject& mapObject, const Hit& hit) const;

    engine::Asset<Effect> effect;
    std::map<std::string, float, std::less<>> effectsParams;  // by their names in EffectParam
};

}  // namespace game
