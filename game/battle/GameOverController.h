#pragma once

#include <memory>

#include "engine/core/Task.h"
#include "game/battle/Verdict.h"
#include "game/common/Singleton.h"

namespace engine {
class Texture;
}

namespace game {

class GameOverController : public Singleton<GameOverController> {
public:
    static constexpr const char* Name = "GameOverScene";

    void ShowGameOverScreen();

    static GameOverState State() { return Verdict::Get().State(); }
    static GameOverStatus Status() { return Verdict::Get().Status(); }

    static engine::Task<> ShowAttAlert();  // asks whether advertisers may recognise the player; no code calls it

    static std::shared_ptr<engine::Texture> TakeScreenshot();  // what the main camera sees; null if nothing is drawn
    std::shared_ptr<engine::Texture> screenshotTexture;

private:
    static void SendAnalytics();
};

}  // namespace game
