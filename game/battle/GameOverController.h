#pragma once

#include <memory>

#include "engine/core/Task.h"
#include "game/battle/Verdict.h"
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

    void ShowGameOverScreen();
    void Book(const BattleDefinition& battle) const;  // all that the verdict brings, but for the ratings
    void BookInterrupted() const;  // the game was closed before he saw the result: the next start does it

    static GameOverState State() { return Verdict::Get().State(); }
    static GameOverStatus Status() { return Verdict::Get().Status(); }

    static engine::Task<> ShowAttAlert();  // may advertisers know him again? Nothing begins it here

    static std::shared_ptr<engine::Texture> TakeScreenshot();  // what the main camera sees; none where nothing is drawn
    std::shared_ptr<engine::Texture> screenshotTexture;        // the battle as it ended; none where nothing is drawn

private:
    static void AddQuestsProgress(GameMode mode);
    static void TellOfCastle();  // that has fallen before the game was closed
    static void SendAnalytics();
};

}  // namespace game
