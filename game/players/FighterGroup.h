#pragma once

#include <vector>

#include "engine/base/Referable.h"
#include "game/units/fight/FightUnit.h"

namespace game {

// Fighters with the same job, such as defence. Dead fighters aren't counted.
class FighterGroup {
public:
    void Add(FightUnit& unit) { units.emplace_back(&unit); }
    int Count() const { return static_cast<int>(Present().size()); }
    std::vector<FightUnit*> Present() const {
        std::vector<FightUnit*> present;
        for (const engine::Ref<FightUnit>& unit : units)
            if (unit)
                present.push_back(unit.Get());
        return present;
    }

private:
    std::vector<engine::Ref<FightUnit>> units;
};

}  // namespace game
