#pragma once

#include "game/players/targets/IEndTarget.h"

namespace game {

// "destroy_all_buildings": but the castle may stand.
class DestroyAllBuildingTarget : public IEndTarget {
public:
    bool IsReached() const override;
    std::string NameTarget() const override;
};

}  // namespace game
