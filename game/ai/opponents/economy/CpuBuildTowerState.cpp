/*
 * Orders one tower per call, near a random mine or warehouse or else at a random visible position.
 * Sites near a house are stored under its spawnId, so that later calls can count them. The task
 * ends when no tower can be bought or placed.
 */
#include "game/ai/opponents/economy/CpuBuildTowerState.h"

#include <algorithm>

#include "engine/core/Waits.h"
#include "game/battle/BattleManager.h"
#include "game/common/RandomExtension.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/map/places/PlaceForBuildWorker.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

engine::Task<bool> CpuBuildTowerState::Act() {
    constexpr float nearest = 4, farthest = 12;
    const ModelSpawnMapObject* tower = Player().ChooseCard(BattleManager::CastleConfig().TowersModel);
    if (!tower || Player().Shop.WhyNot(*tower) != NoSale::None)
        co_return true;
    std::vector<MapObject*> guarded;
    for (const char* kind : {"Cave", "Warehouse"})
        if (const NameAndMapObject* all = Player().FindListObjectsByName(kind))
            guarded.insert(guarded.end(), all->MapObjects.begin(), all->MapObjects.end());
    const MapObject* house = AnyOf(guarded);
    // Only one house is drawn. If it is full, no other is tried and the tower goes to a random
    // position, which isn't counted.
    if (house && !HasRoom(house->spawnId))
        house = nullptr;
    const int spawnId = house ? house->spawnId : 0;
    const engine::Vec2 place = house ? engine::Vec2(house->Position()) + RandomPositionInCircle(nearest, farthest)
                                     : co_await Player().GetRandomVisiblePos();
    const engine::Ref<PlaceForBuildWorker> site = Player().OrderHouse(*tower, place);
    if (!site)
        co_return true;
    if (spawnId != 0)
        towers[spawnId].push_back(site);
    co_await engine::Seconds(betweenTowers);
    co_return false;
}

// Sites whose reference has become empty no longer count: if one of three is gone, 2 < 3 allows
// another tower.
bool CpuBuildTowerState::HasRoom(int spawnId) const {
    constexpr int mostAtOneHouse = 3;
    const auto found = towers.find(spawnId);
    return found == towers.end() || std::ranges::count_if(found->second, [](const auto& site) {
                                        return site.Get() != nullptr;
                                    }) < mostAtOneHouse;
}

}  // namespace game
