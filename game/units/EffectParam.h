#pragma once

#include <string_view>

namespace game::EffectParam {

constexpr std::string_view Chance = "chance", Duration = "duration", CoolDown = "cool_down", Radius = "radius",
                           IncreaseDamage = "increase_damage", CountShoot = "count_shoot", CountTarget = "count_target",
                           ScaleDamagePerTime = "scale_damage_per_time", PercentRetardAttack = "percent_retard_attack",
                           PercentRetardSpeed = "percent_retard_speed", MagicShieldDuration = "magic_shield_duration",
                           PercentHealHp = "percent_heal_hp", FactorHpMagicShield = "factor_hp_magic_shield",
                           IsMineOrOther = "is_mine_or_other", Attack = "attack", MaxPercentValue = "maxPercentValue",
                           MinPercentValue = "minPercentValue";

}  // namespace game::EffectParam
