/*
 * Publishes an order to attack the enemy castle with a chance of 30% per step. Without a player
 * nothing is published, but the step still lasts until the next frame.
 */
#include "game/ai/opponents/army/CpuAttackState.h"

#include "engine/base/Random.h"
#include "engine/core/Waits.h"
#include "game/common/GameMessages.h"
#include "game/players/PlayerController.h"

namespace game {

engine::Task<> CpuAttackState::OneStep(engine::Object& gameObject) {
    constexpr float chance = 0.3f;
    const PlayerController* player = GetCachePlayer(gameObject);
    if (player && engine::Random::Get().Unit() < chance)
        Publish(GlobalControlMsg(GlobalControlType::AttackCastleEnemy, player->PlayerId(), true));
    co_await engine::NextFrame();
}

}  // namespace game
