#include "game/players/net/DamageAllowance.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "game/flow/BattleManager.h"
#include "game/flow/Member.h"
#include "game/players/PlayerController.h"
#include "game/units/IAttacker.h"
#include "game/units/MapObject.h"

namespace game {

bool DamageAllowance::Take(int number, float damage) {
    constexpr float atOnce = 10;  // seconds of fighting: blows come in bursts, and fire burns on after who lit it
    Device& device = devices[number];
    const double now = engine::Clock::Get().Time();
    if (device.reckoned < 0 || now - device.reckoned >= 1) {
        const float strength = StrengthOf(number);
        const float passed = device.reckoned < 0 ? atOnce : static_cast<float>(now - device.reckoned);
        device.left = std::min(device.left + strength * passed, std::max(strength, device.eachSecond) * atOnce);
        device.eachSecond = strength;
        device.reckoned = now;
    }
    device.left -= damage;
    return device.left >= 0;
}

float DamageAllowance::StrengthOf(int device) {
    constexpr float gunsOfCastle = 4, quickest = 0.2f;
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

}  // namespace game
