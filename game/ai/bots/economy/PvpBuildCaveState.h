#pragma once

#include "game/ai/bots/economy/PvpBuildSomeState.h"

namespace game {

// On the nearest gold that is not guarded by other houses.
class PvpBuildCaveState : public PvpBuildSomeState {
protected:
    const ModelSpawnMapObject* ChooseHouse() override;
    PlaceForBuildWorker* Order(const ModelSpawnMapObject& house) override;

private:
    bool IsOccupied(const PlaceForCave& place) const;
};

}  // namespace game
