#pragma once

#include "engine/objects/Component.h"
#include "engine/widgets/InputField.h"

namespace engine {
class Button;
}

namespace framework {

// Enables spelling correction for the input field on the same object, but only if the phone shows its own text box
// above the keyboard.
class InputFieldConfigurator : public engine::Component {
public:
    void OnStart() override { Configurate(); }
    void Configurate();
};

// Knows during onEndEdit whether the player has submitted the text or just left the field.
class SubmitableInputField : public engine::InputField {
public:
    bool IsSubmitNow() const { return Submitting(); }
};

class InputFieldButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Button> button;
    engine::Ref<engine::InputField> inputField;

    void Activate();
};

// If several InputFieldButtons are hit in the same frame, the last one gets the keyboard.
class InputFieldDelayController {
public:
    static void OnInputFieldClicked(InputFieldButton& button);

private:
    static engine::Task<> Open(engine::Ref<InputFieldButton> button);

    engine::Ref<InputFieldButton> inputFieldButton;
};

}  // namespace framework
