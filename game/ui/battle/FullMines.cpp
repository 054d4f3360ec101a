#include "game/ui/battle/FullMines.h"

#include "engine/translations/TextTable.h"
#include "game/map/Cave.h"
#include "game/players/PlayerController.h"

namespace game {

std::string FullMines(const PlayerController& player) {
    const NameAndMapObject* mines = player.FindListObjectsByName("Cave");
    const auto* first = mines ? mines->FirstMapObject<Cave>() : nullptr;
    if (!first || player.GetCountsObject("Worker") < first->MostWorkers() * player.GetCountsObject("Cave"))
        return {};
    return engine::TextTable::Get().Find("MINES_FULL", {first->MostWorkers()});
}

}  // namespace game
