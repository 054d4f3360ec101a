#pragma once

#include "game/players/targets/IEndTarget.h"

namespace game {

// "destroy_all_buildings": the enemies' mines, towers and warehouses must be destroyed. Their castles may remain.
class DestroyAllBuildingTarget : public IEndTarget {
public:
    bool IsReached() const override;
    std::string NameTarget() const override;
};

}  // namespace game
