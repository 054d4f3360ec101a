#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {
class ModelSpawnMapObject;
class PlaceForBuildWorker;

// Has one house built.
class PvpBuildSomeState : public PvpState {
protected:
    engine::Task<> Act() override;
    virtual bool IsCanBuild() { return true; }  // is there a place that wants one?
    virtual const ModelSpawnMapObject* ChooseHouse() = 0;
    virtual PlaceForBuildWorker* Order(const ModelSpawnMapObject& house) = 0;  // none: not there
    virtual void CompleteBuild() {}
};

}  // namespace game
