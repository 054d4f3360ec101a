#include "game/ui/battle/orders/SquadPlace.h"

#include <algorithm>
#include <memory>
#include <utility>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "game/players/PlayerController.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/JointOrder.h"
#include "game/units/fight/Squad.h"

namespace game {

using engine::Vec3;

Vec3 SquadPlace::Find(const Selection& selection) {
    constexpr double remembered = 10;
    std::vector<std::pair<const MapObject*, int>> attacked;
    for (const MapObject* unit : selection.SelectedUnits())
        if (const auto* fighter = dynamic_cast<const FightUnit*>(unit); fighter && fighter->AttackTarget()) {
            const auto known =
                std::ranges::find(attacked, fighter->AttackTarget(), &decltype(attacked)::value_type::first);
            known == attacked.end() ? void(attacked.emplace_back(fighter->AttackTarget(), 1)) : void(++known->second);
        }
    if (!attacked.empty())
        return std::ranges::max_element(attacked, {}, &decltype(attacked)::value_type::second)->first->Position();

    const double now = engine::Clock::Get().Time();
    const MapObject* first = selection.SelectedUnits().empty() ? nullptr : selection.SelectedUnits().front();
    if (lastNearPosTime < 0 || now - lastNearPosTime >= remembered || lastSelected != first) {
        lastSelected = first;
        lastNearToSquadPos = Selection::NearPositionUnitFromCamera(selection.SelectedUnits());
        lastNearPosTime = now;
    }
    return lastNearToSquadPos;
}

static std::shared_ptr<JointOrder> LastOrderOf(const Selection& selection) {
    std::shared_ptr<JointOrder> last;
    for (const MapObject* unit : selection.SelectedUnits())
        if (const auto* fighter = dynamic_cast<const FightUnit*>(unit);
            fighter && fighter->LastOrder() && (!last || fighter->LastOrder()->given > last->given))
            last = fighter->LastOrder();
    return last;
}

// Counts the unit among those who follow an earlier order. If the order is recent, the unit also carries it out.
static void FollowLate(FightUnit& unit, const std::shared_ptr<JointOrder>& order) {
    constexpr double fresh = 10;
    unit.Follow(order);
    if (order->tell && engine::Clock::Get().Time() - order->given < fresh)
        order->tell(unit);
}

engine::Task<> SquadPlace::Join(engine::Ref<PlayerController> player, engine::Ref<MapObject> first) {
    co_await engine::Until([&first] { return !first || first->Initialized(); });
    auto* fighter = dynamic_cast<FightUnit*>(first.Get());
    if (!fighter)
        co_return;
    const std::shared_ptr<JointOrder> order = LastOrderOf(player->Selection);
    std::vector<MapObject*> squad;
    for (const engine::Ref<FightUnit>& unit : fighter->Squad->Units)
        if (unit)
            squad.push_back(unit.Get());
    player->Selection.Select(squad);
    for (const engine::Ref<FightUnit>& unit : std::vector(fighter->Squad->Units))
        if (unit && order)
            FollowLate(*unit, order);
}

}  // namespace game
