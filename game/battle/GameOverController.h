#pragma once

#include <memory>

#include "engine/core/Task.h"
#include "game/battle/Verdict.h"
#include "game/common/Singleton.h"

namespace engine {
class Texture;
}

namespace game {

// Leads from a battle to its result's screen.
class GameOverController : public Singleton<GameOverController> {
public:
    static constexpr const char* Name = "GameOverScene";

    void ShowGameOverScreen();

    static GameOverState State() { return Verdict::Get().State(); }
    static GameOverStatus Status() { return Verdict::Get().Status(); }

    static engine::Task<> ShowAttAlert();  // may advertisers know him again? Nothing begins it here

    static std::shared_ptr<engine::Texture> TakeScreenshot();  // what the main camera sees; none where nothing is drawn
    std::shared_ptr<engine::Texture> screenshotTexture;        // the battle as it ended; none where nothing is drawn

private:
    static void SendAnalytics();
};

}  // namespace game
