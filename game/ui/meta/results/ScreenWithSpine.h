#pragma once

#include <array>
#include <string>

#include "game/ui/meta/results/ResultScreen.h"

namespace engine {
class Skeleton;
}

namespace game {
enum class GameOverStatus;

// The end of a battle against the campaign or in a lesson: heroes who have won, or a castle that falls.
class ScreenWithSpine : public ResultScreen {
public:
    void Describe(engine::Archive& archive) override;
    void ShowScreen(GameOverState state, GameOverStatus status, const std::string& levelDescription);
    void MakeRoomForRewards();  // they lie where the castle falls

private:
    engine::Ref<engine::Text> winDescText, loseLevelText, loseText, loseDescText;
    std::array<engine::Ref<engine::Skeleton>, 3> winSpines;
    engine::Ref<engine::Skeleton> loseSpine;
};

}  // namespace game
