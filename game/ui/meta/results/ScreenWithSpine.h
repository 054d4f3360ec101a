#pragma once

#include <array>
#include <string>

#include "game/ui/meta/results/ResultScreen.h"

namespace engine {
class Skeleton;
}

namespace game {
enum class GameOverStatus;

// The results of a battle of the campaign or the tutorial: victorious heroes, or the player's castle.
class ScreenWithSpine : public ResultScreen {
public:
    void Describe(engine::Archive& archive) override;
    void ShowScreen(GameOverState state, GameOverStatus status, const std::string& levelDescription);
    void MakeRoomForRewards();

private:
    engine::Ref<engine::Text> winDescText, loseLevelText, loseText, loseDescText;
    std::array<engine::Ref<engine::Skeleton>, 3> winSpines;
    engine::Ref<engine::Skeleton> loseSpine;
};

}  // namespace game
