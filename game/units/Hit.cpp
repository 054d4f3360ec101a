#include "game/units/Hit.h"

#include <utility>

#include "game/players/PlayerController.h"
#include "game/units/Effect.h"
#include "game/units/IAttacker.h"
#include "game/units/MapObject.h"

namespace game {

bool Hit::TryAbility(EffectCategory moment) const {
    return isUseEffect && attacker.Remains() && attacker->Effects.TryAbility(moment, *this);
}

void Hit::Land() const {
    MapObject* hurt = target.Get();
    auto* by = dynamic_cast<IAttacker*>(attacker.Remains());
    if (!hurt || !by)
        return;
    if (hurt->AttachedPlayerController)
        hurt->AttachedPlayerController->SetLastTimeAttacked(*hurt);
    const float amount = attacker->Attack + std::exchange(by->IncreaseDamage, 0.0f);
    attacker->IsInvisibility = false;
    by->AttackIsCommited = true;
    if (hurt->Health.Hp > 0 && TryAbility(EffectCategory::Attack))
        by->CheckAddGold(*hurt);
    else
        Hurt(amount);
}

void Hit::Hurt(float amount) const {
    MapObject* hurt = target.Get();
    if (!hurt)
        return;
    hurt->DecrementHp(amount, true);
    if (auto* by = dynamic_cast<IAttacker*>(attacker.Remains()))
        by->CheckAddGold(*hurt);
}

}  // namespace game
