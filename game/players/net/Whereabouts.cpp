/*
 * Estimates where another device's objects can be and how hard they can hit. Near combines living
 * objects from the players' grids with the fallen ones that Remember has noted, and tests both by
 * the same distance rule.
 */
#include "game/players/net/Whereabouts.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/match/RoomClient.h"
#include "engine/match/RoomView.h"
#include "engine/objects/Object.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/players/PlayerController.h"
#include "game/units/IAttacker.h"
#include "game/units/MapObject.h"

namespace game {

namespace {

constexpr double remembered = 8;  // seconds; fires and arrows can still do damage after their owner has died

}  // namespace

Presence Whereabouts::Of(const MapObject& object) {
    constexpr float guns = 4, reachOfGuns = 12;  // a castle's guns: blows a second, and their range in map units
    constexpr float quickest = 0.2f;             // seconds between two blows; no attacker counts as faster
    const auto* armed = dynamic_cast<const IAttacker*>(&object);
    const PlayerController* player = object.AttachedPlayerController.Get();
    const auto* view = object.Owner()->Get<engine::RoomView>();
    return {.at = view ? view->Told() : object.Position(),
            .strays = view && view->sendsPosition ? view->fastest * engine::RoomClient::Get().Silence() : 0,
            .reach = object.Attack <= 0 || object.IsInvisibility ? 0  // a unit that attacks becomes visible
                     : armed                                     ? armed->AttackDistance()
                                                                 : reachOfGuns,
            .strength = object.Attack * (armed ? 1 / std::max<float>(armed->AttackTime, quickest) : guns),
            .lives = object.Health.MaxHp > 0,
            .device = player && player->Member ? player->Member->Device : 0,
            .since = engine::Clock::Get().Time()};
}

// Must be called while the object still exists, because Of reads its view and health. Old entries
// are erased only here.
void Whereabouts::Remember(const MapObject& object) {
    const double now = engine::Clock::Get().Time();
    std::erase_if(fallen, [now](const Presence& one) { return now - one.since > remembered; });
    fallen.push_back(Of(object));
}

std::vector<Presence> Whereabouts::Near(int device, engine::Vec2 place, float radius) const {
    constexpr float quickest = 7.5f;  // map units a second; no unit walks faster
    const double now = engine::Clock::Get().Time();
    std::vector<Presence> near;
    const auto add = [&](const Presence& one) {
        if (engine::Distance(one.at, place) <= radius + one.strays)
            near.push_back(one);
    };
    std::vector<MapObject*> around;
    // The grid is searched more widely than asked, and add then tests the told position exactly.
    // With radius 5 and a silence of 1 s, the search covers 5 + 7.5 * 2 = 20.
    for (const auto& member : BattleManager::Players())
        if (member->Device == device && member->PlayerController)
            member->PlayerController->Grid().Collect(
                place, radius + quickest * (1 + engine::RoomClient::Get().Silence()), around);
    for (const MapObject* one : around)
        add(Of(*one));
    // The age is tested again, since entries outlive their 8 seconds until the next call of
    // Remember.
    for (const Presence& one : fallen)
        if (one.device == device && now - one.since <= remembered)
            add(one);
    return near;
}

// Without a view or a silence both places are the same, so callers can always test two.
std::array<engine::Vec2, 2> Whereabouts::PlacesOf(const MapObject& object) {
    const auto* view = object.Owner()->Get<engine::RoomView>();
    const bool wasSilent = view && engine::RoomClient::Get().Silence() > 0;
    return {object.Position(), wasSilent ? view->BeforeSilence() : object.Position()};
}

}  // namespace game
