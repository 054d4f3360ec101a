#pragma once

#include "engine/base/Event.h"

namespace game {

// How much a map object can still take.
class HitPoints {
public:
    float Hp = 0, MaxHp = 0;

    float DeltaHp() const;                               // the share that is left; above 1 when there are too many
    void Set(float hp, bool isAdd, bool isShowAnimate);  // and tells

    engine::Event<float, float, bool, bool> OnChangeHp;  // the new ones, their share, more than before?, show it?
};

}  // namespace game
