#include "game/players/net/DamageAllowance.h"

#include <algorithm>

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
    devices.clear();
    abilities.clear();
    reachedAt.clear();
    fallen.clear();
}

bool DamageAllowance::Take(int number, const MapObject& target, float damage) {
    constexpr float atOnce = 10;  // seconds of fighting: blows come in bursts
    Device& device = devices[number];
    const double now = engine::Clock::Get().Time();
    if (device.reckoned < 0 || now - device.reckoned >= 1) {
        device.strength = std::max(StrengthOf(number), device.strength / 2);  // who has just fallen struck before
        device.reckoned = now;
    }
    return IsReached(number, target) && device.damage.Take(damage, device.strength, device.strength * atOnce);
}

bool DamageAllowance::Take(const MapObject& attacker, const MapObject& target, const EffectModel& ability) {
    constexpr float luck = 2, atOnce = 3;
    const auto* armed = dynamic_cast<const IAttacker*>(&attacker);
    const float chance = std::clamp(ability[EffectParam::Chance], 0.1f, 1.0f);
    const float eachSecond = armed ? chance * luck / std::max<float>(armed->AttackTime, quickest) : 1;
    return Reaches(PlaceOf(attacker), target) && abilities[attacker.spawnId].Take(1, eachSecond, atOnce);
}

float DamageAllowance::StrengthOf(int device) {
    constexpr float gunsOfCastle = 4;
    constexpr float luck = 3;  // a blow may hit several, or harder than usual
    float strength = 0;
    for (const auto& member : BattleManager::Players()) {
        if (member->Device != device || !member->PlayerController)
            continue;
        for (const NameAndMapObject& kind : member->PlayerController->SpawnObjects())
            for (const MapObject* object : kind.MapObjects) {
                const auto* attacker = dynamic_cast<const IAttacker*>(object);
                strength += attacker ? object->Attack / std::max<float>(attacker->AttackTime, quickest)
                                     : object->Attack * gunsOfCastle;
            }
    }
    return strength * luck;
}

DamageAllowance::Place DamageAllowance::PlaceOf(const MapObject& attacker) {
    constexpr float gunsOfCastle = 12;
    const auto* armed = dynamic_cast<const IAttacker*>(&attacker);
    const PlayerController* player = attacker.AttachedPlayerController.Get();
    return {.at = attacker.Position(),
            .reach = attacker.Attack <= 0 ? 0
                     : armed              ? armed->AttackDistance()
                                          : gunsOfCastle,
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

bool DamageAllowance::IsReached(int device, const MapObject& target) {
    constexpr float farthest = 30;
    const double now = engine::Clock::Get().Time();
    std::vector<MapObject*> near;
    for (const auto& member : BattleManager::Players())
        if (member->Device == device && member->PlayerController)
            member->PlayerController->Grid().Collect(target.Position(), farthest, near);
    if (std::ranges::any_of(near, [&](const MapObject* one) { return Reaches(PlaceOf(*one), target); }) ||
        std::ranges::any_of(fallen, [&](const Place& one) {
            return one.device == device && now - one.since <= remembered && Reaches(one, target);
        })) {
        reachedAt[target.spawnId] = now;
        return true;
    }
    const auto before = reachedAt.find(target.spawnId);
    return before != reachedAt.end() && now - before->second <= remembered;
}

}  // namespace game
