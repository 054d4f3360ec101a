#pragma once

#include <memory>

#include "engine/core/Task.h"
#include "game/battle/BattleManager.h"
#include "game/common/Singleton.h"

namespace engine {
class Texture;
}

namespace game {

// What came of the last battle. All of it is booked and saved before the player sees it: whoever closes the game on the
// result's screen has lost nothing, and nothing is given twice.
class GameOverController : public Singleton<GameOverController> {
public:
    static constexpr const char* Name = "GameOverScene";

    void ShowGameOverScreen(GameOverState gameOverState, GameOverStatus gameOverStatus);

    GameOverState State() const { return state; }
    GameOverStatus Status() const { return status; }

    static engine::Task<> ShowAttAlert();  // may advertisers know him again? Nothing begins it here

    static std::shared_ptr<engine::Texture> TakeScreenshot();  // what the main camera sees; none where nothing is drawn
    std::shared_ptr<engine::Texture> screenshotTexture;        // the battle as it ended; none where nothing is drawn

private:
    bool IsFought() const;  // to an end
    void AddQuestsProgress() const;
    void Book() const;
    void SendAnalytics() const;

    GameOverState state = GameOverState::Tie;
    GameOverStatus status = GameOverStatus::GoalAchieved;
};

}  // namespace game
