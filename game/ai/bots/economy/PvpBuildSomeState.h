#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {
class ModelSpawnMapObject;
class PlaceForBuildWorker;

class PvpBuildSomeState : public PvpState {
protected:
    engine::Task<> Act() override;
    virtual bool IsCanBuild() { return true; }
    virtual const ModelSpawnMapObject* ChooseHouse() = 0;
    // Returns the site, or null if the house can't be built now.
    virtual PlaceForBuildWorker* Order(const ModelSpawnMapObject& house) = 0;
    virtual void CompleteBuild() {}
};

}  // namespace game
