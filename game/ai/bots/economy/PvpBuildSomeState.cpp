/*
 * Runs the common course of a building job: choose, save up, order, wait for the work. Subclasses
 * supply the choice and the order.
 */
#include "game/ai/bots/economy/PvpBuildSomeState.h"

#include "engine/core/Waits.h"
#include "game/common/Waits.h"
#include "game/map/places/PlaceForBuildWorker.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

engine::Task<> PvpBuildSomeState::Act() {
    constexpr int tries = 6;
    constexpr float longestWay = 30, longerThanWork = 1;
    const ModelSpawnMapObject* house = IsCanBuild() ? ChooseHouse() : nullptr;
    if (!house || Player().Ages.IsLockedIdUnitByCastle(*house))
        co_return;
    co_await SaveUp(Player().Shop.PriceOf(*house), house->categorySpawnObject != CategorySpawnObject::Cave);
    float work = 0;
    // Subscribed before the order, so that a start during Order isn't missed.
    const engine::Subscription begun = Player().onStartBuild.Subscribe([&work](float seconds) { work = seconds; });
    engine::Ref<PlaceForBuildWorker> site;
    for (int i = 0; i < tries && !site && Player().Shop.WhyNot(*house) == NoSale::None && IsCanBuild(); ++i) {
        site = Order(*house);
        co_await engine::NextFrame();
    }
    const auto isOver = [&] { return !site || !site->IsSelected() || Root().IsBuildingAttacked(); };
    // Allows 30 seconds for the work to begin, then its duration plus 1: work of 12 seconds gets
    // 13. Losing the site or an attack ends either wait early.
    co_await WaitUntilOrTimeLeft([&] { return work > 0 || isOver(); }, longestWay);
    co_await WaitUntilOrTimeLeft(isOver, work + longerThanWork);
    if (site && site->IsBuildOnPlace())
        CompleteBuild();
}

}  // namespace game
