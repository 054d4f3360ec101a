#pragma once

#include "game/ai/bots/economy/PvpBuildSomeState.h"

namespace game {

// Builds a mine on the nearest free site that the bot has discovered.
class PvpBuildCaveState : public PvpBuildSomeState {
protected:
    const ModelSpawnMapObject* ChooseHouse() override;
    PlaceForBuildWorker* Order(const ModelSpawnMapObject& house) override;

private:
    bool IsOccupied(const PlaceForCave& place) const;
};

}  // namespace game
