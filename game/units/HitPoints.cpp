#include "game/units/HitPoints.h"

namespace game {

float HitPoints::DeltaHp() const {
    if (Hp <= 0)
        return 0;
    return MaxHp > 0 ? Hp / MaxHp : 1;
}

void HitPoints::Set(float hp, bool isAdd, bool isShowAnimate) {
    Hp = hp;
    OnChangeHp.Raise(Hp, DeltaHp(), isAdd, isShowAnimate);
}

}  // namespace game
