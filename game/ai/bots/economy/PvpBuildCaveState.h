#pragma once

#include "game/ai/bots/economy/PvpBuildSomeState.h"

namespace game {

// Builds a mine on the discovered free site that is nearest to the castle, unless a mine or the castle of the site's
// owner is close to it. All sites belong to the player with the id 0.
class PvpBuildCaveState : public PvpBuildSomeState {
protected:
    const ModelSpawnMapObject* ChooseHouse() override;
    PlaceForBuildWorker* Order(const ModelSpawnMapObject& house) override;

private:
    bool IsOccupied(const PlaceForCave& place) const;
};

}  // namespace game
