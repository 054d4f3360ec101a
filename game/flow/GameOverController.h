#pragma once

#include "game/common/Singleton.h"
#include "game/flow/BattleManager.h"

namespace game {

// What came of the last battle, and how the player hears of it.
class GameOverController : public Singleton<GameOverController> {
public:
    void ShowGameOverScreen(GameOverState gameOverState, GameOverStatus gameOverStatus);

    GameOverState State() const { return state; }
    GameOverStatus Status() const { return status; }

private:
    GameOverState state = GameOverState::Tie;
    GameOverStatus status = GameOverStatus::GoalAchieved;
};

}  // namespace game
