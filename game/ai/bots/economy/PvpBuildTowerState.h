#pragma once

#include "game/ai/bots/economy/PvpBuildSomeState.h"

namespace game {
class MapObject;

// One of its deck, beside its nearest cave or else its castle.
class PvpBuildTowerState : public PvpBuildSomeState {
protected:
    bool IsCanBuild() override;
    const ModelSpawnMapObject* ChooseHouse() override;
    PlaceForBuildWorker* Order(const ModelSpawnMapObject& house) override;

private:
    engine::Ref<MapObject> guarded;
};

}  // namespace game
