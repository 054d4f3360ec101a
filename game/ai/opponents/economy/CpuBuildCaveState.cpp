/*
 * Builds a mine on a visible site and finds out whether it needs a warehouse. The result goes to
 * the warehouse task through IsBuildWareHouse and FuturePosForWareHouse. The task counts as done
 * even if no mine was built.
 */
#include "game/ai/opponents/economy/CpuBuildCaveState.h"

#include <algorithm>
#include <vector>

#include "game/common/Waits.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/WaitWhenMoneyEnough.h"

namespace game {

void CpuBuildCaveState::OnEnter(engine::Object& gameObject) {
    CpuState::OnEnter(gameObject);
    // Act sets this flag but doesn't clear it, so an old value would outlast a visit that builds
    // nothing.
    Root().IsBuildWareHouse = false;
}

engine::Task<bool> CpuBuildCaveState::Act() {
    constexpr float longest = 40, nearCave = 8;
    const engine::Ref<PlaceForCave> place = Player().FindVisiblePlaceForCave();
    const ModelSpawnMapObject* cave = PlayerControllerAI::FindCard(CategorySpawnObject::Cave);
    if (!place || !cave)
        co_return true;
    // An opponent without a mine saves gold for one unless it is attacked, because its castle alone produces little.
    if (Player().GetCountsObject("Cave") == 0)
        co_await WaitWhenMoneyEnough(&Player(), static_cast<int>(Player().Shop.PriceOf(*cave)), false);
    // The wait for money can take many frames, in which the site may vanish or the sale may become
    // impossible.
    if (!place || Player().Shop.WhyNot(*cave) != NoSale::None)
        co_return true;
    // BuildObjectOnPlace is given only the player, so the order must already name the mine.
    Player().Orders.CurrSpawnUnit = cave;
    place->BuildObjectOnPlace(Player());
    co_await WaitUntilOrTimeLeft([&place] { return !place || !place->IsSelected(); }, longest);
    if (place && place->IsBuildOnPlace() && !HasWarehouse(place->Position(), nearCave)) {
        Root().IsBuildWareHouse = true;
        Player().FuturePosForWareHouse = place->Position();
    }
    co_return true;
}

bool CpuBuildCaveState::HasWarehouse(engine::Vec2 place, float radius) const {
    std::vector<MapObject*> near;
    Player().Grid().Collect(place, radius, near);
    return std::ranges::find(near, "Warehouse", &MapObject::KindName) != near.end();
}

}  // namespace game
