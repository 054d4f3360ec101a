#pragma once

#include "engine/base/Event.h"

namespace game {

// The hit points of a map object.
class HitPoints {
public:
    float Hp = 0, MaxHp = 0;

    float DeltaHp() const;                               // Hp as a share of MaxHp; above 1 if Hp is higher
    void Set(float hp, bool isAdd, bool isShowAnimate);  // also raises OnChangeHp

    engine::Event<float, float, bool, bool> OnChangeHp;  // Hp, DeltaHp(), isAdd, isShowAnimate
};

}  // namespace game
