#pragma once

#include <cstdint>

#include "engine/base/Event.h"
#include "game/data/units/InfoUnit.h"
#include "game/players/targets/IEndTarget.h"

namespace game {

// "spawn_squad:SquadArrow:3": the player must have called this many squads of this kind. If the name is empty, every
// kind counts, even workers.
class SpawnSquadTarget : public IEndTarget {
public:
    void InitTarget(const MapController& map, const Params& param) override;
    bool CheckConfirmTarget(const MapController& map, const Params& param) override;
    std::string NameTarget() const override;

private:
    TypeSelectedIcon type = TypeSelectedIcon::None;
    std::int64_t maxCount = 0, curCount = 0;
    engine::Subscription spawned;
};

}  // namespace game
