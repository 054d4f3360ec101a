#include "game/ai/bots/economy/PvpBuildCaveState.h"

#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/Surroundings.h"

namespace game {

const ModelSpawnMapObject* PvpBuildCaveState::ChooseHouse() {
    return PlayerControllerAI::FindCard(CategorySpawnObject::Cave);
}

PlaceForBuildWorker* PvpBuildCaveState::Order(const ModelSpawnMapObject& house) {
    PlaceForCave* place = Player().FindVisiblePlaceForCave();
    if (!place || IsOccupied(*place))
        return nullptr;
    Player().Orders.CurrSpawnUnit = &house;
    place->BuildObjectOnPlace(Player());
    Player().Orders.CurrSpawnUnit = nullptr;
    if (!place->IsSelected())
        return nullptr;
    Root().PlaceForWarehouseNear = place;
    return place;
}

// Looks for buildings of the site's owner, who is always the player with the id 0. Warehouses and towers don't count:
// they may be left from a mine that is used up.
bool PvpBuildCaveState::IsOccupied(const PlaceForCave& place) const {
    return Surroundings(place).FindObjectInRadius(
        Param(FsmParamNames::Z_Param), Whose::Mine,
        [](const MapObject& object) { return object.KindName() == "Cave" || object.KindName() == "Castle"; });
}

}  // namespace game
