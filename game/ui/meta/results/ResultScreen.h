#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Text;
class UiRect;
}  // namespace engine

namespace game {
class RewardBlock;
enum class GameOverState;

// What the results of all battles have in common: the ribbon that tells how it ended, and the rewards.
class ResultScreen : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    engine::Ref<RewardBlock> rewardBlock;  // asleep until the ribbon hangs

protected:
    void ShowRibbon(GameOverState state);  // and the screen itself

private:
    engine::Ref<engine::Object> winContainer, loseContainer, rays;
    engine::Ref<engine::UiRect> winRibbon, loseRibbon;
    engine::Ref<engine::Text> loseTitle;
};

}  // namespace game
