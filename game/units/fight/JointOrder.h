#pragma once

#include <algorithm>
#include <functional>
#include <vector>

#include "engine/base/Referable.h"
#include "game/units/fight/FightUnit.h"

namespace game {

// What a player told several fighters at once. Those who still follow it make each other stronger, whoever is selected
// by then, and a new squad can be told the same.
class JointOrder {
public:
    std::function<void(FightUnit&)> tell;  // none: they stay where they are
    double given = 0;                      // game time
    std::vector<engine::Ref<FightUnit>> fighters;

    auto CountFollowers(int idInConfig) const {  // of this kind
        return std::ranges::count_if(fighters, [&](const engine::Ref<FightUnit>& unit) {
            return unit && unit->idInConfig == idInConfig && unit->LastOrder().get() == this;
        });
    }
};

}  // namespace game
