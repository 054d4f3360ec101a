/*
 * Turns the player's taps into purchases, building sites, moves and attacks. The chosen card and
 * the selected units together decide what a tap on the ground does. Moves and attacks go to the
 * selection at once, and are also remembered as a joint order that can be given to one more
 * fighter later. Purchases go through the player's shop, while listeners learn of moves and
 * attacks from the two events.
 */
#include "game/players/Orders.h"

#include <algorithm>
#include <memory>
#include <utility>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/objects/Object.h"
#include "engine/translations/TextTable.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/common/GameMessages.h"
#include "game/data/units/InfoBuilding.h"
#include "game/map/MapController.h"
#include "game/map/places/PlaceForBuildWorker.h"
#include "game/players/PlayerController.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/JointOrder.h"
#include "game/units/fight/Squad.h"
#include "game/units/worker/Worker.h"

namespace game {

using engine::Vec2;
using engine::Vec3;

namespace {

constexpr float arrivesWithin = 1;

}  // namespace

// The first fitting case wins: selected units move if no card is chosen, a house for open ground
// gets its place, a unit card is bought, and any other card looks for a site nearby. While
// building is locked, a tap with a house for open ground does nothing and doesn't send the units
// either. An occupied site still gets the click if there is nobody to send.
void Orders::PointUpOnMap(Vec2 position) {
    const std::vector<MapObject*>& selected = player.Selection.SelectedUnits();
    const bool isAnySelected = !selected.empty();
    // While the player holds a card, a single selected worker isn't sent anywhere.
    const bool canLeave = isAnySelected && !(selected.size() == 1 && dynamic_cast<Worker*>(selected.front()));
    if (isAnySelected && !CurrSpawnUnit) {
        Publish(DeselectAllGlobalButtonMsg(true));
        MoveUnitToPoint(position, false);
    } else if (CheckCanBuildPlaceForNone()) {
        if (!IsLockBuild && !lockBuilding)
            player.CreateBuildPlaceForNone(position);
    } else if (CurrSpawnUnit && CurrSpawnUnit->GetType() == TypeMapObject::Unit) {
        SpawnUnitToPosition(position, true, false);
    } else if (PlaceForBuildWorker* site = CurrSpawnUnit ? SiteBeside(position) : nullptr;
               site && (site->IsFreeFor(player) || !canLeave)) {
        site->MouseDown();  // a finger often lands beside the button over the site
    } else if (canLeave) {
        // The chosen house can't be built here, so the tap sends the units instead.
        Publish(DeselectAllGlobalButtonMsg(true));
        MoveUnitToPoint(position, false);
    }
}

PlaceForBuildWorker* Orders::SiteBeside(Vec2 position) const {
    constexpr float beside = 3;  // no other building can stand so near to a site
    const auto sites = player.FindObjectsInPreSpawned<PlaceForBuildWorker>();
    const auto found = std::ranges::find_if(sites, [position](const PlaceForBuildWorker* site) {
        return Distance(Vec2(site->Position()), position) < beside;
    });
    return found == sites.end() ? nullptr : *found;
}

bool Orders::CheckCanBuildPlaceForNone() const {
    const auto* building = dynamic_cast<const InfoBuilding*>(CurrSpawnUnit);
    return building && !building->isNotEmptyPlace;
}

bool Orders::SpawnUnitToPosition(Vec2 position, bool isFlySlot, bool isForce) {
    if (!isForce && !player.Map().CheckPositionOnNavMesh(position)) {
        const engine::TextTable& texts = engine::TextTable::Get();
        Publish(ShowFullScreenAlertMsg(texts.Find("CANT_BUILD_TITLE"), texts.Find("CANT_SPAWN_HERE"), true));
        return false;
    }
    // The shop gets the position as the unit's first move, and the marker is placed only after the
    // purchase has succeeded.
    if (CurrSpawnUnit && player.Shop.Buy(*CurrSpawnUnit, {.firstMove = position})) {
        player.PointToFirstMove.front()->SetPosition(position);
        Publish(SpawnOnPlaceUnitMsg(isFlySlot));
    } else {
        Publish(EmptyMsg(MessageID::DeselectAllSpawnerItems));
    }
    // True means that the position was accepted, not that a unit was bought.
    return true;
}

void Orders::SpawnUnitAtCastle() {
    constexpr float besideIt = 3;
    const MapObject* castle = player.FirstCastle();
    if (!castle)
        return;
    // The scale's sign mirrors the offset: a castle at x = 10 gives 13 with scale 1 and 7 with
    // scale -1.
    const Vec2 place = castle->Position();
    SpawnUnitToPosition({place.x + besideIt * castle->Owner()->LocalScale().x, place.y}, false, false);
}

void Orders::CanAttack(MapObject& mapObject) {
    if (player.Selection.SelectedUnits().empty() || IsLockAttackBySelect || !mapObject.CanTakeAttacker())
        return;
    const PlayerController* owner = mapObject.AttachedPlayerController.Get();
    // Visibility is brought up to date first, because the check below must not use an old state.
    if (owner)
        player.Map().UpdateMapObjectsVisable(player, *owner);
    std::vector<Squad*> squads;  // in order of selection, so that the same random numbers lead to the same battle
    if (mapObject.IsVisable() && owner && owner->Member->IsEnemyOf(*player.Member))
        for (MapObject* unit : player.Selection.SelectedUnits())
            if (const auto* fighter = dynamic_cast<FightUnit*>(unit);
                fighter && std::ranges::find(squads, fighter->Squad.get()) == squads.end())
                squads.push_back(fighter->Squad.get());
    // No squad can attack, for instance because the target is hidden or not an enemy, so the tap
    // counts as one on the ground beneath it.
    if (squads.empty()) {
        player.Map().MapClick(mapObject.Position());
        return;
    }
    Publish(EmptyMsg(MessageID::DeselectHoldButton));
    // Each squad gets the order once, however many of its members are selected. It leaves its hold
    // position and stops choosing targets itself before the attack begins.
    for (Squad* squad : squads) {
        squad->UnsetHoldForAll();
        squad->LockAutoAttackForAll(true);
        squad->AttackAllUnitsTo(mapObject, false);
    }
    // The order may be passed on after the target has gone, so it keeps a Ref and tests it at that
    // time.
    RememberJointOrder([enemy = engine::Ref(&mapObject)](FightUnit& unit) {
        if (enemy)
            unit.AttackTo(*enemy, false);
    });
    onAttack.Raise(mapObject);
}

void Orders::MoveUnitToPoint(Vec3 position, bool isForceAttackTargets) {
    LastMoveUnitPos = position;
    LastTimeMoveUnit = engine::Clock::Get().Time();
    const auto send = [position, isForceAttackTargets](IMovable& unit) {
        return PlayerController::SetTargetForMovable(
            unit, {.target = position,
                   .minDistance = arrivesWithin,
                   .stance = isForceAttackTargets ? Stance::Attacks : Stance::Obeys});
    };
    // onMove is raised only if at least one unit took the order, but the fighters remember it in
    // either case.
    bool isAnySent = false;
    // Loops over a copy, so the loop stays valid even if an order changes the selection.
    for (MapObject* unit : std::vector(player.Selection.SelectedUnits()))
        if (auto* movable = dynamic_cast<IMovable*>(unit))
            isAnySent |= send(*movable);
    RememberJointOrder(send);
    if (isAnySent)
        onMove.Raise(position);
}

// The selected fighters share one JointOrder object with the game time at which it was given.
// Other selected objects, such as workers, are passed over.
void Orders::RememberJointOrder(std::function<void(FightUnit&)> tell) {
    const auto order = std::make_shared<JointOrder>();
    order->tell = std::move(tell);
    order->given = engine::Clock::Get().Time();
    for (MapObject* unit : player.Selection.SelectedUnits())
        if (auto* fighter = dynamic_cast<FightUnit*>(unit))
            fighter->Follow(order);
}

// Averages positions over whole squads, not just their selected members. With one fighter selected
// from a squad at x = 0, 2 and 4, and a worker at 10, the centre is at 16 / 4 = 4.
Vec2 Orders::CentralPointUnit() const {
    Vec2 sum;
    float count = 0;
    const auto add = [&](const MapObject& unit) {
        sum = sum + Vec2(unit.Position());
        ++count;
    };
    for (const MapObject* unit : player.Selection.SelectedUnits()) {
        const auto* fighter = dynamic_cast<const FightUnit*>(unit);
        if (!fighter)
            add(*unit);
        else
            for (const engine::Ref<FightUnit>& member : fighter->Squad->Units)
                if (member)
                    add(*member);
    }
    // With nothing counted, the untouched sum is returned, which avoids a division by zero.
    return count > 0 ? sum * (1 / count) : sum;
}

}  // namespace game
