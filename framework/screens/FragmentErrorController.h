#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "foundation/Block.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

// Covers a screen's content when it could not be loaded, and offers to try again.
class FragmentErrorController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void Show(foundation::Block<> repeat, const std::string& title, const std::string& message);  // keys of texts
    void Hide();  // nobody needs it any more

private:
    void Repeat();

    engine::Ref<engine::Text> titleText, messageText;
    engine::Ref<engine::Button> repeatButton;
    foundation::Block<> repeatBlock;  // while it waits for the player, others are not asked for
};

}  // namespace framework
