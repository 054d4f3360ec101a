#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "foundation/Block.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

// Covers a screen's content if it couldn't be loaded, and offers to try again.
class FragmentErrorController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    // Title and message are text keys.
    void Show(foundation::Block<> repeat, const std::string& title, const std::string& message);
    void Hide();  // called when nobody waits for another attempt any more

private:
    void Repeat();

    engine::Ref<engine::Text> titleText, messageText;
    engine::Ref<engine::Button> repeatButton;
    foundation::Block<> repeatBlock;  // what to repeat; further errors are ignored while this is set
};

}  // namespace framework
