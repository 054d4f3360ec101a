#include "game/players/net/DamageAllowance.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/Clock.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/players/PlayerController.h"
#include "game/units/EffectModel.h"
#include "game/units/IAttacker.h"
#include "game/units/MapObject.h"

namespace game {

namespace {

constexpr float quickest = 0.2f;  // seconds between two blows

constexpr double remembered = 8;  // seconds: fire burns on after who lit it, and arrows fly on

}  // namespace

void DamageAllowance::Begin() {
    struck.clear();
    abilities.clear();
    fallen.clear();
}

bool DamageAllowance::Take(int device, const MapObject& target, float damage) {
    constexpr float luck = 2;      // fire burns beside the blows
    constexpr float atOnce = 8;    // seconds of fighting: blows come in bursts
    constexpr float keeps = 0.8f;  // of its strength is left of an army a second after it was here
    Blows& blows = struck[{device, target.spawnId}];
    const double now = engine::Clock::Get().Time();
    const auto passed = static_cast<float>(now - std::exchange(blows.reckoned, now));
    blows.strength = std::max(StrengthAt(device, target), blows.strength * std::pow(keeps, passed));
    return blows.strength > 0 && blows.damage.Take(damage, blows.strength * luck, blows.strength * atOnce);
}

bool DamageAllowance::Take(const MapObject& attacker, const MapObject& target, const EffectModel& ability) {
    constexpr float luck = 2, atOnce = 3;
    const auto* armed = dynamic_cast<const IAttacker*>(&attacker);
    const float chance = std::clamp(ability[EffectParam::Chance], 0.1f, 1.0f);
    const float eachSecond = armed ? chance * luck / std::max<float>(armed->AttackTime, quickest) : 1;
    return Reaches(PlaceOf(attacker), target) && abilities[attacker.spawnId].Take(1, eachSecond, atOnce);
}

DamageAllowance::Place DamageAllowance::PlaceOf(const MapObject& attacker) {
    constexpr float guns = 4, reachOfGuns = 12;  // of a castle
    const auto* armed = dynamic_cast<const IAttacker*>(&attacker);
    const PlayerController* player = attacker.AttachedPlayerController.Get();
    return {.at = attacker.Position(),
            .reach = attacker.Attack <= 0 || attacker.IsInvisibility ? 0  // who strikes is seen first
                     : armed                                         ? armed->AttackDistance()
                                                                     : reachOfGuns,
            .strength = attacker.Attack * (armed ? 1 / std::max<float>(armed->AttackTime, quickest) : guns),
            .device = player && player->Member ? player->Member->Device : 0,
            .since = engine::Clock::Get().Time()};
}

void DamageAllowance::Remember(const MapObject& attacker) {
    const double now = engine::Clock::Get().Time();
    std::erase_if(fallen, [now](const Place& one) { return now - one.since > remembered; });
    if (attacker.Attack > 0)
        fallen.push_back(PlaceOf(attacker));
}

// Both may have moved on since.
bool DamageAllowance::Reaches(const Place& attacker, const MapObject& target) {
    constexpr float further = 7;
    return attacker.reach > 0 && engine::Distance(attacker.at, target.Position()) <= attacker.reach + further;
}

// Hit points that those can take from it in a second who are near, or were when they fell.
float DamageAllowance::StrengthAt(int device, const MapObject& target) const {
    constexpr float farthest = 30;
    const double now = engine::Clock::Get().Time();
    std::vector<MapObject*> near;
    for (const auto& member : BattleManager::Players())
        if (member->Device == device && member->PlayerController)
            member->PlayerController->Grid().Collect(target.Position(), farthest, near);
    float strength = 0;
    const auto add = [&](const Place& one) { strength += Reaches(one, target) ? one.strength : 0; };
    for (const MapObject* one : near)
        add(PlaceOf(*one));
    for (const Place& one : fallen)
        if (one.device == device && now - one.since <= remembered)
            add(one);
    return strength;
}

}  // namespace game
