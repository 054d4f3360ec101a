#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace game {

// Lies over a paused battle: on with it, or away.
class PauseScene : public engine::Component {
public:
    static constexpr const char* Name = "PauseScreen";

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void ContinueGame();
    void ExitGame();  // and the battle is lost

private:
    engine::Ref<engine::Text> title, cost;
    engine::Ref<engine::Button> continueButton, leaveButton;
};

}  // namespace game
