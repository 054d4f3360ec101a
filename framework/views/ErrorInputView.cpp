/*
 * Switches an input between its normal and its error look. SetError changes the title color, the
 * field and the message box together, while the message text is set separately.
 */
#include "framework/views/ErrorInputView.h"

#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "framework/views/StateExtendedInputField.h"

namespace framework {

void ErrorInputView::Describe(engine::Archive& archive) {
    // The title and the input field are optional and checked before use; the box and its text are
    // used unchecked.
    archive.Finds("Title", title).Finds("Input", inputField).Needs("Wrong", errorTextContainer);
    archive.Needs("Wrong/Text", errorText);
    archive("titleNormalColor", titleNormalColor)("titleErrorColor", titleErrorColor);
}

void ErrorInputView::SetError(bool on) {
    isError = on;
    if (title)
        title->color = on ? titleErrorColor : titleNormalColor;
    if (inputField)
        inputField->SetOnError(on);
    errorTextContainer->SetActive(on);
}

void ErrorInputView::SetErrorMessage(const std::string& message) { errorText->text = message; }

}  // namespace framework
