/*
 * Waits for the money, then tries up to 21 random positions at a distance of 3 to 8 from
 * FuturePosForWareHouse, one per frame. The task then counts as done, with or without a warehouse.
 */
#include "game/ai/opponents/economy/CpuBuildWarehouseState.h"

#include "engine/core/Waits.h"
#include "game/common/RandomExtension.h"
#include "game/common/Waits.h"
#include "game/map/places/PlaceForBuildWorker.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/WaitWhenMoneyEnough.h"

namespace game {

engine::Task<bool> CpuBuildWarehouseState::Act() {
    constexpr int tries = 21;
    constexpr float besideCave = 3, nearCave = 8, longest = 15;
    const ModelSpawnMapObject* warehouse = PlayerControllerAI::FindCard(CategorySpawnObject::Warehouse);
    if (warehouse)
        co_await WaitWhenMoneyEnough(&Player(), static_cast<int>(Player().Shop.PriceOf(*warehouse)), true);
    engine::Ref<PlaceForBuildWorker> site;
    for (int i = 0; i < tries && !site && warehouse && Player().Shop.WhyNot(*warehouse) == NoSale::None; ++i) {
        site = Player().OrderHouse(*warehouse,
                                   Player().FuturePosForWareHouse + RandomPositionInCircle(besideCave, nearCave));
        co_await engine::NextFrame();
    }
    // Without a site the condition holds at once, so a failed search doesn't cost the 15 seconds.
    co_await WaitUntilOrTimeLeft([&site] { return !site || !site->IsSelected(); }, longest);
    co_return true;
}

}  // namespace game
