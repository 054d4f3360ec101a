#pragma once

#include "engine/objects/Component.h"
#include "engine/widgets/InputField.h"

namespace engine {
class Button;
}

namespace framework {

// Beside an input field: words are mended only where the phone shows its own line above the keyboard.
class InputFieldConfigurator : public engine::Component {
public:
    void OnStart() override { Configurate(); }
    void Configurate();
};

// Tells, inside onEndEdit, a sent message from a field that was merely left.
class SubmitableInputField : public engine::InputField {
public:
    bool IsSubmitNow() const { return Submitting(); }
};

// Opens a field's keyboard.
class InputFieldButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Button> button;
    engine::Ref<engine::InputField> inputField;

    void Activate();
};

// Several such buttons may be hit at once; the last one gets the keyboard.
class InputFieldDelayController {
public:
    static void OnInputFieldClicked(InputFieldButton& button);

private:
    static engine::Task<> Open(engine::Ref<InputFieldButton> button);

    engine::Ref<InputFieldButton> inputFieldButton;  // for one frame
};

}  // namespace framework
