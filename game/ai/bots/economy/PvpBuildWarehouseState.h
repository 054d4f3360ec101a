/*
 * Declares the steps by which a bot builds a warehouse near the mine site in its root state.
 */
#pragma once

#include "game/ai/bots/economy/PvpBuildSomeState.h"

namespace game {

class PvpBuildWarehouseState : public PvpBuildSomeState {
protected:
    bool IsCanBuild() override;
    const ModelSpawnMapObject* ChooseHouse() override;
    PlaceForBuildWorker* Order(const ModelSpawnMapObject& house) override;
    void CompleteBuild() override;
};

}  // namespace game
