#include "game/units/effects/Classes.h"

#include "engine/base/Classes.h"
#include "game/units/effects/AlchemistPuddleEffect.h"
#include "game/units/effects/AreaDamageEffect.h"
#include "game/units/effects/BlockEffect.h"
#include "game/units/effects/BloodEffect.h"
#include "game/units/effects/BonusDamagePerUnit.h"
#include "game/units/effects/CryticalEffect.h"
#include "game/units/effects/DamageScalingFromHealthy.h"
#include "game/units/effects/DoubleAttackEffect.h"
#include "game/units/effects/EffectsUnit.h"
#include "game/units/effects/FlamingEffect.h"
#include "game/units/effects/FreezeEffect.h"
#include "game/units/effects/GolemThrowStoneEffect.h"
#include "game/units/effects/HealEffect.h"
#include "game/units/effects/InvisibilityAndDoubleDamage.h"
#include "game/units/effects/MagicShieldEffect.h"
#include "game/units/effects/MassShootingEffect.h"
#include "game/units/effects/PassiveAreaDamageEffect.h"
#include "game/units/effects/RetardAttackAndSpeed.h"
#include "game/units/effects/RetardAttackEffect.h"
#include "game/units/effects/RetardSpeedEffect.h"
#include "game/units/effects/StanEffect.h"

namespace game {

void RegisterEffects() {
    engine::Classes::Get()
        .Add<EffectsUnit>()
        .Add<AlchemistPuddleEffect, engine::Record>("AlchemistPuddleEffect")
        .Add<AreaDamageEffect, engine::Record>("AreaDamageEffect")
        .Add<AreaDamageWithoutSplashEffect, engine::Record>("AreaDamageWithoutSplashEffect")
        .Add<BlockEffect, engine::Record>("BlockEffect")
        .Add<BloodEffect, engine::Record>("BloodEffect")
        .Add<BonusDamagePerUnit, engine::Record>("BonusDamagePerUnit")
        .Add<CryticalEffect, engine::Record>("CryticalEffect")
        .Add<DamageScalingFromHealthy, engine::Record>("DamageScalingFromHealthy")
        .Add<DoubleAttackEffect, engine::Record>("DoubleAttackEffect")
        .Add<FlamingEffect, engine::Record>("FlamingEffect")
        .Add<FreezeEffect, engine::Record>("FreezeEffect")
        .Add<GolemThrowStoneEffect, engine::Record>("GolemThrowStoneEffect")
        .Add<HealEffect, engine::Record>("HealEffect")
        .Add<InvisibilityAndDoubleDamage, engine::Record>("InvisibilityAndDoubleDamage")
        .Add<MagicShieldEffect, engine::Record>("MagicShieldEffect")
        .Add<MassShootingEffect, engine::Record>("MassShootingEffect")
        .Add<PassiveAreaDamageEffect, engine::Record>("PassiveAreaDamageEffect")
        .Add<RetardAttackAndSpeed, engine::Record>("RetardAttackAndSpeed")
        .Add<RetardAttackEffect, engine::Record>("RetardAttackEffect")
        .Add<RetardSpeedEffect, engine::Record>("RetardSpeedEffect")
        .Add<StanEffect, engine::Record>("StanEffect");
}

}  // namespace game
