#pragma once

#include "game/players/targets/IEndTarget.h"

namespace game {

// "warehouse_and_cave": the player must have a warehouse and a mine.
class BuildWarehouseAndCaveTarget : public IEndTarget {
public:
    bool CheckConfirmTarget(const MapController& map, const Params& param) override;
    std::string NameTarget() const override;
};

}  // namespace game
