#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Text;
class UiRect;
}  // namespace engine

namespace game {
class RewardBlock;
enum class GameOverState;

class ResultScreen : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    engine::Ref<RewardBlock> rewardBlock;  // inactive until the ribbon has appeared

protected:
    void ShowRibbon(GameOverState state);  // also shows the screen itself

private:
    engine::Ref<engine::Object> winContainer, loseContainer, rays;
    engine::Ref<engine::UiRect> winRibbon, loseRibbon;
    engine::Ref<engine::Text> loseTitle;
};

}  // namespace game
