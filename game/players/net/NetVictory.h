#pragma once

#include "engine/core/TaskList.h"
#include "game/battle/BattleManager.h"
#include "game/common/Singleton.h"

namespace game {

// Brings both devices to the same end of a battle. Each tells its own result and waits a moment: where two victories,
// or two defeats, cross on their way, it is a tie.
class NetVictory : public Singleton<NetVictory> {
public:
    void Begin();  // a new battle

    // This device's result. True: it is settled later, by another GameOver.
    bool Settle(GameOverState gameOverState, GameOverStatus gameOverStatus);
    void Hear(const PlayerController& player, GameOverState his);  // what another player's device says of him

private:
    engine::Task<> Confirm(GameOverStatus gameOverStatus);
    engine::Task<> Doubt(engine::Ref<const PlayerController> winner, GameOverState heard);
    void End(GameOverState gameOverState, GameOverStatus gameOverStatus);

    GameOverState result = GameOverState::Tie;  // as this device sees it
    bool isTold = false, isFinal = false;
    engine::TaskHandle waiting;
};

}  // namespace game
