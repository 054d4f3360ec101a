#pragma once

#include <algorithm>
#include <functional>
#include <vector>

#include "engine/base/Referable.h"
#include "game/units/fight/FightUnit.h"

namespace game {

// An order that a player gave to the selected fighters. It remembers them, because fighters that follow the same order
// can make each other stronger (see BonusDamagePerUnit).
class JointOrder {
public:
    std::function<void(FightUnit&)> tell;  // gives the order to a fighter that comes later; empty: it gets no order
    double given = 0;                      // game time
    std::vector<engine::Ref<FightUnit>> fighters;

    auto CountFollowers(int idInConfig) const {
        return std::ranges::count_if(fighters, [&](const engine::Ref<FightUnit>& unit) {
            return unit && unit->idInConfig == idInConfig && unit->LastOrder().get() == this;
        });
    }
};

}  // namespace game
