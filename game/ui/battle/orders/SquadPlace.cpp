#include "game/ui/battle/orders/SquadPlace.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "game/players/PlayerController.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"

namespace game {

using engine::Vec3;

// Where most of the selected fight; else where they were a moment ago.
Vec3 SquadPlace::Find(const Selection& selection) {
    constexpr double remembered = 10;                        // seconds
    std::vector<std::pair<const MapObject*, int>> attacked;  // in the order in which they were found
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

engine::Task<> SquadPlace::Join(engine::Ref<PlayerController> player, engine::Ref<MapObject> first) {
    constexpr double fresh = 10;  // seconds
    co_await engine::Until([&first] { return !first || first->Initialized(); });
    auto* fighter = dynamic_cast<FightUnit*>(first.Get());
    if (!fighter)
        co_return;
    const Orders& orders = player->Orders;
    const bool isFollowing = orders.LastTimeMoveUnit > 0 && player->Selection.CountSelectedFightUnit() > 0 &&
                             engine::Clock::Get().Time() - orders.LastTimeMoveUnit < fresh;
    std::vector<MapObject*> squad;
    for (const engine::Ref<FightUnit>& unit : fighter->Squad->Units)
        if (unit)
            squad.push_back(unit.Get());
    player->Selection.Select(squad);
    for (MapObject* unit : squad)
        if (isFollowing)
            player->SetTargetForMovable(dynamic_cast<FightUnit&>(*unit),
                                        {.target = orders.LastMoveUnitPos, .minDistance = 1});
}

}  // namespace game
