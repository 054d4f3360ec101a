#pragma once

#include "engine/base/Event.h"

namespace game {

class HitPoints {
public:
    float Hp = 0, MaxHp = 0;

    float DeltaHp() const;  // Hp as a share of MaxHp
    void Set(float hp, bool isAdd, bool isShowAnimate);

    engine::Event<float, float, bool, bool> OnChangeHp;  // Hp, DeltaHp(), isAdd, isShowAnimate
};

}  // namespace game
