#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

class ClanEditSubmitControl : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void Prepare(const std::string& caption, double price);  // a price of 0 isn't shown
    engine::Button& SubmitButton() const { return *submitButton; }
    bool ButtonActive() const;
    void SetButtonActive(bool active);

private:
    engine::Ref<engine::Button> submitButton;
    engine::Ref<engine::Object> disabledButton, balanceContainer;
    engine::Ref<engine::Text> balance;
    // the texts of the button's active and inactive look
    std::vector<engine::Ref<engine::Text>> captions, neededAmountTexts;
};

}  // namespace framework
