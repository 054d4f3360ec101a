/*
 * Orders one random building if the shop would sell it now; otherwise the step ends at once.
 */
#include "game/ai/opponents/economy/CpuSpawnBuildingState.h"

#include "game/data/units/InfoBuilding.h"
#include "game/map/places/PlaceForBuildWorker.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

engine::Task<> CpuSpawnBuildingState::OneStep(engine::Object& gameObject) {
    auto* player = dynamic_cast<PlayerControllerAI*>(GetCachePlayer(gameObject));
    const auto* house =
        player ? dynamic_cast<const InfoBuilding*>(player->FindRandomSpawnObjectByType(TypeMapObject::Building))
               : nullptr;
    if (!house || player->Shop.WhyNot(*house) != NoSale::None)
        co_return;
    // A building with isNotEmptyPlace goes on an existing place, and nothing is built if none is
    // found. The others go to a random position.
    if (!house->isNotEmptyPlace) {
        player->OrderHouse(*house, player->GetRandomPos());
    } else if (PlaceForObj* place = player->FindRandomPlaceForObj()) {
        player->Orders.CurrSpawnUnit = house;
        place->BuildObjectOnPlace(*player);
    }
}

}  // namespace game
