#pragma once

#include "game/ai/bots/economy/PvpBuildSomeState.h"

namespace game {
class MapObject;

// Builds a tower from the bot's deck beside the mine nearest to the castle, or beside the castle if there is no mine.
// Does nothing if an enemy tower is near that place.
class PvpBuildTowerState : public PvpBuildSomeState {
protected:
    bool IsCanBuild() override;
    const ModelSpawnMapObject* ChooseHouse() override;
    PlaceForBuildWorker* Order(const ModelSpawnMapObject& house) override;

private:
    engine::Ref<MapObject> guarded;
};

}  // namespace game
