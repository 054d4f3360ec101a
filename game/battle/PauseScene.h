#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace game {

class PauseScene : public engine::Component {
public:
    static constexpr const char* Name = "PauseScreen";

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void ContinueGame();
    void ExitGame();  // loses the battle

private:
    engine::Ref<engine::Text> title, cost;
    engine::Ref<engine::Button> continueButton, leaveButton;
};

}  // namespace game
