#include "framework/uikit/controls/InputFields.h"

#include "engine/base/Archive.h"
#include "engine/base/Singles.h"
#include "engine/core/Waits.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"

namespace framework {

void InputFieldConfigurator::Configurate() {
    using Kind = engine::InputField::Kind;
    if (auto* field = Owner()->Get<engine::InputField>())
        field->kind = field->hidePhoneBox ? Kind::Standard : Kind::AutoCorrect;
}

void InputFieldButton::Describe(engine::Archive& archive) { archive("button", button)("inputField", inputField); }

void InputFieldButton::OnStart() {
    if (button)
        button->onClick.Connect(this, [this] { InputFieldDelayController::OnInputFieldClicked(*this); });
}

void InputFieldButton::Activate() {
    if (inputField)
        inputField->Focus();
}

void InputFieldDelayController::OnInputFieldClicked(InputFieldButton& button) {
    auto& current = engine::Singles::Now().Of<InputFieldDelayController>().inputFieldButton;
    if (current)
        current->StopTasks();
    current = &button;
    button.StopTasks();
    button.Start(Open(&button));
}

engine::Task<> InputFieldDelayController::Open(engine::Ref<InputFieldButton> button) {
    button->Activate();
    co_await engine::NextFrame();
    engine::Singles::Now().Of<InputFieldDelayController>().inputFieldButton = nullptr;
}

}  // namespace framework
