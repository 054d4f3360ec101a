#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {
class ModelSpawnMapObject;
class PlaceForBuildWorker;

// Lets a worker build one house.
class PvpBuildSomeState : public PvpState {
protected:
    engine::Task<> Act() override;
    virtual bool IsCanBuild() { return true; }  // false if there is no place that needs such a house
    virtual const ModelSpawnMapObject* ChooseHouse() = 0;
    // Orders the house at a place; null if it can't be built there.
    virtual PlaceForBuildWorker* Order(const ModelSpawnMapObject& house) = 0;
    virtual void CompleteBuild() {}
};

}  // namespace game
