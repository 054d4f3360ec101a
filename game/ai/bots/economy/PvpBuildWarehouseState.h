#pragma once

#include "game/ai/bots/economy/PvpBuildSomeState.h"

namespace game {

// Builds a warehouse beside a mine that is far from the castle.
class PvpBuildWarehouseState : public PvpBuildSomeState {
protected:
    bool IsCanBuild() override;
    const ModelSpawnMapObject* ChooseHouse() override;
    PlaceForBuildWorker* Order(const ModelSpawnMapObject& house) override;
    void CompleteBuild() override;
};

}  // namespace game
