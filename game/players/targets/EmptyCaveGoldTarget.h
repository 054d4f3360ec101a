#pragma once

#include "game/players/targets/IEndTarget.h"

namespace game {
class PlaceForCave;

// "empty_cave:2": the mine site with this idCapacity must have no gold left.
class EmptyCaveGoldTarget : public IEndTarget {
public:
    void InitTarget(const MapController& map, const Params& param) override;
    bool IsReached() const override;
    std::string NameTarget() const override;

private:
    engine::Ref<PlaceForCave> placeCave;
};

}  // namespace game
