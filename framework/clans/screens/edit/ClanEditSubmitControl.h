#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

// Founds or changes a clan: the button with its price, and what the player has.
class ClanEditSubmitControl : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void Prepare(const std::string& caption, double price);  // what costs nothing shows no price
    engine::Button& SubmitButton() const { return *submitButton; }
    bool ButtonActive() const;
    void SetButtonActive(bool active);

private:
    engine::Ref<engine::Button> submitButton;
    engine::Ref<engine::Object> disabledButton, balanceContainer;
    engine::Ref<engine::Text> balance;
    std::vector<engine::Ref<engine::Text>> captions, neededAmountTexts;  // of both looks of the button
};

}  // namespace framework
