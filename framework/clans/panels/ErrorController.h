/*
 * Declares the error overlay, which keeps the block to run when the player tries again. Both
 * transitions are overridden, because the block and the buttons have to change along with the
 * visibility.
 */
#pragma once

#include <string>

#include "foundation/Block.h"
#include "framework/clans/panels/LandingBaseController.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

class ErrorController : public LandingBaseController {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void Show(const std::string& message, foundation::Block<> repeat);
    void Hide() { RunHideTransition(); }
    void RunShowTransition() override;
    void RunHideTransition() override;
    void Repeat();

private:
    void SetInteractable(bool on);

    engine::Ref<engine::Text> errorDescription;
    engine::Ref<engine::Button> repeatButton, closeButton;
    // Empty if there is nothing to repeat; Repeat then does nothing.
    foundation::Block<> repeatBlock;
};

}  // namespace framework
