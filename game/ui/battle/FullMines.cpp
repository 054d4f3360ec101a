#include "game/ui/battle/FullMines.h"

#include "engine/translations/TextTable.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/map/Cave.h"
#include "game/players/PlayerController.h"

namespace game {

std::string FullMines(const PlayerController& player) {
    const NameAndMapObject* mines = player.FindListObjectsByName("Cave");
    const auto* first = mines ? mines->FirstMapObject<Cave>() : nullptr;
    if (!first)
        return {};
    const int workers = player.GetCountsObject("Worker") + player.Shop.CountOrdered(CategorySpawnObject::Worker);
    const int all = player.GetCountsObject("Cave") + player.Shop.CountOrdered(CategorySpawnObject::Cave);
    if (workers < first->MostWorkers() * all)
        return {};
    return engine::TextTable::Get().Find("MINES_FULL", {first->MostWorkers()});
}

}  // namespace game
