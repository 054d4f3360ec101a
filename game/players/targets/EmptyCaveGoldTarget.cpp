#include "game/players/targets/EmptyCaveGoldTarget.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/objects/Object.h"
#include "engine/translations/TextTable.h"
#include "game/battle/BattleManager.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerController.h"

namespace game {

void EmptyCaveGoldTarget::InitTarget(const MapController&, const Params& param) {
    const std::int64_t id = WholeParam(param, 1);
    const std::vector<PlaceForCave*> places =
        BattleManager::ThisPlayerController()->FindObjectsInPreSpawned<PlaceForCave>();
    const auto place = std::ranges::find(places, id, &PlaceForCave::idCapacity);
    if (place == places.end())
        throw engine::Error("the goal \"" + param.front() + "\" names the mine " + param[1] +
                            ", which the map does not have");
    placeCave = *place;
    if (placeCave->highlight)
        placeCave->highlight->SetActive(true);
}

bool EmptyCaveGoldTarget::IsReached() const { return !placeCave || !placeCave->IsBuildAllowed(); }

std::string EmptyCaveGoldTarget::NameTarget() const { return engine::TextTable::Get().Find("TARGET_EMPTY_CAVE"); }

}  // namespace game
