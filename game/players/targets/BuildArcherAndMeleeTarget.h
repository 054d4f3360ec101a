#pragma once

#include <cstdint>

#include "engine/base/Event.h"
#include "game/players/targets/IEndTarget.h"

namespace game {

// "spawn_melee_and_archer:1:2": the player must call 1 squad of archers and 2 squads of melee fighters. Squads count
// from the moment when the goal's turn comes.
class BuildArcherAndMeleeTarget : public IEndTarget {
public:
    void InitTarget(const MapController& map, const Params& param) override;
    void OnEnable() override;
    bool CheckConfirmTarget(const MapController& map, const Params& param) override;
    std::string NameTarget() const override;

private:
    std::int64_t maxCountArcher = 0, maxCountMelee = 0, curCountArcher = 0, curCountMelee = 0;
    engine::Subscription spawned;
};

}  // namespace game
