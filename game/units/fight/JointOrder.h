#pragma once

#include <algorithm>
#include <functional>
#include <vector>

#include "engine/base/Referable.h"
#include "game/units/fight/FightUnit.h"

namespace game {

// An order that a player gave to the selected fighters. Fighters that still follow it can make each other stronger,
// even if they are no longer selected (see BonusDamagePerUnit). A new squad can be given the same order.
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
