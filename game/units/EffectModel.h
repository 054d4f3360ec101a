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

// The numbers of abilities. Those that one reads are its RequireParams.
namespace EffectParam {

constexpr std::string_view Chance = "chance", Duration = "duration", CoolDown = "cool_down", Radius = "radius",
                           IncreaseDamage = "increase_damage", CountShoot = "count_shoot", CountTarget = "count_target",
                           ScaleDamagePerTime = "scale_damage_per_time", PercentRetardAttack = "percent_retard_attack",
                           PercentRetardSpeed = "percent_retard_speed", MagicShieldDuration = "magic_shield_duration",
                           PercentHealHp = "percent_heal_hp", FactorHpMagicShield = "factor_hp_magic_shield",
                           IsMineOrOther = "is_mine_or_other", Attack = "attack", MaxPercentValue = "maxPercentValue",
                           MinPercentValue = "minPercentValue";

}  // namespace EffectParam

// An ability, and how strong it is for its owner.
class EffectModel {
public:
    void Describe(engine::Archive& archive);

    float operator[](std::string_view param) const;  // 0 for what is not set

    // True: another device plays the owner, and lets its abilities act.
    static bool CheckNotUseEffect(const MapObject& owner);
    // The ability acts on that one, unless the dice are against it, or it does so already and is not repeated.
    bool TryConfirmEffect(MapObject& mapObject, const Hit& hit) const;

    engine::Asset<Effect> effect;
    std::map<std::string, float, std::less<>> effectsParams;  // "chance", "duration"
};

}  // namespace game
