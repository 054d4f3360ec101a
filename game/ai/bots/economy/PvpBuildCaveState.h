#pragma once

#include "game/ai/bots/economy/PvpBuildSomeState.h"

namespace game {

// Builds a mine on the discovered free site that is nearest to the castle, unless another mine of the bot, or the
// castle, is close to that site.
class PvpBuildCaveState : public PvpBuildSomeState {
protected:
    const ModelSpawnMapObject* ChooseHouse() override;
    PlaceForBuildWorker* Order(const ModelSpawnMapObject& house) override;

private:
    bool IsOccupied(const PlaceForCave& place) const;
};

}  // namespace game
