/*
 * Offers the player to repeat an action, with one request pending at a time.
 */
#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "foundation/Block.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

class FragmentErrorController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    // `title` and `message` are keys for the TextTable. Without a block to repeat, the call has no
    // effect.
    void Show(foundation::Block<> repeat, const std::string& title, const std::string& message);
    void Hide();

private:
    void Repeat();

    engine::Ref<engine::Text> titleText, messageText;
    engine::Ref<engine::Button> repeatButton;
    // Empty while no message is shown.
    foundation::Block<> repeatBlock;
};

}  // namespace framework
