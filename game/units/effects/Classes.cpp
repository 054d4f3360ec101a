#include "game/units/effects/Classes.h"

#include "engine/base/AddAs.h"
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
    engine::Classes::Get().Add<EffectsUnit>();
    engine::AddAs<engine::Record, AlchemistPuddleEffect, AreaDamageEffect, AreaDamageWithoutSplashEffect, BlockEffect,
                  BloodEffect, BonusDamagePerUnit, CryticalEffect, DamageScalingFromHealthy, DoubleAttackEffect,
                  FlamingEffect, FreezeEffect, GolemThrowStoneEffect, HealEffect, InvisibilityAndDoubleDamage,
                  MagicShieldEffect, MassShootingEffect, PassiveAreaDamageEffect, RetardAttackAndSpeed,
                  RetardAttackEffect, RetardSpeedEffect, StanEffect>();
}

}  // namespace game
