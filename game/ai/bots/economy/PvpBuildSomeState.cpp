#include "game/ai/bots/economy/PvpBuildSomeState.h"

#include "engine/core/Waits.h"
#include "game/common/Waits.h"
#include "game/map/places/PlaceForBuildWorker.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

engine::Task<> PvpBuildSomeState::Act() {
    constexpr int tries = 6;
    constexpr float longest = 30;
    const ModelSpawnMapObject* house = IsCanBuild() ? ChooseHouse() : nullptr;
    if (!house || Player().Ages.IsLockedIdUnitByCastle(*house))
        co_return;
    co_await SaveUp(Player().Shop.PriceOf(*house), house->categorySpawnObject != CategorySpawnObject::Cave);
    engine::Ref<PlaceForBuildWorker> site;
    for (int i = 0; i < tries && !site && Player().Shop.WhyNot(*house) == NoSale::None && IsCanBuild(); ++i) {
        site = Order(*house);
        co_await engine::NextFrame();
    }
    co_await WaitUntilOrTimeLeft([&] { return !site || !site->IsSelected() || Root().IsBuildingAttacked(); }, longest);
    if (site && site->IsBuildOnPlace())
        CompleteBuild();
}

}  // namespace game
