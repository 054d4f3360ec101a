/*
 * Places the bot's warehouse beside a mine site that the root state remembers. The site has to
 * stay set from the check in IsCanBuild until Order has read its position.
 */
#include "game/ai/bots/economy/PvpBuildWarehouseState.h"

#include "game/common/RandomExtension.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

bool PvpBuildWarehouseState::IsCanBuild() {
    return Root().PlaceForWarehouseNear && Root().PlaceForWarehouseNear->IsBuildOnPlace();
}

const ModelSpawnMapObject* PvpBuildWarehouseState::ChooseHouse() {
    return PlayerControllerAI::FindCard(CategorySpawnObject::Warehouse);
}

PlaceForBuildWorker* PvpBuildWarehouseState::Order(const ModelSpawnMapObject& house) {
    constexpr float nearest = 3, farthest = 8;
    return Player().OrderHouse(
        house, engine::Vec2(Root().PlaceForWarehouseNear->Position()) + RandomPositionInCircle(nearest, farthest));
}

// Forgets the site, so IsCanBuild refuses until another one is stored.
void PvpBuildWarehouseState::CompleteBuild() { Root().PlaceForWarehouseNear = {}; }

}  // namespace game
