/*
 * Wraps an input field for the player's name and checks the text with PlayerValidationHelper. One
 * label serves for both the counter during typing and the error from Validate, so each replaces
 * the other.
 */
#include "framework/arena/gameserver/PlayerNameField.h"

#include "engine/base/Archive.h"
#include "engine/base/Text.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "framework/arena/gameserver/PlayerValidationHelper.h"
#include "framework/views/StateExtendedInputField.h"

namespace framework {

void PlayerNameField::Describe(engine::Archive& archive) { archive.Needs("Field", field).Needs("Error", error); }

void PlayerNameField::OnCreate() {
    field->limit = PlayerValidationHelper::NicknameMaxLength;
    field->onChanged.Connect(this, [this](const std::string& text) {
        // Typing removes the error mark, and the counter takes the place of the message until the
        // next Validate.
        field->SetOnError(false);
        ShowError(PlayerValidationHelper::CounterOf(text));
        onChanged.Raise();
    });
    field->onEndEdit.Connect(this, [this](const std::string&) {
        // Listeners come first, so they can show the error before the focus returns. Only
        // submitting a wrong name brings the focus back; the player can still leave the field in
        // other ways.
        onEndEdit.Raise();
        if (field->Submitting() && !IsName())
            field->Focus();
    });
}

std::string PlayerNameField::Value() const { return std::string(engine::Trimmed(field->Value())); }
void PlayerNameField::SetValue(const std::string& name) { field->SetValue(name, false); }
void PlayerNameField::Focus() { field->Focus(); }
void PlayerNameField::Unfocus() { field->Unfocus(); }

// Makes the same check as Validate but leaves the display alone, so it can be called at each
// change.
bool PlayerNameField::IsName() const {
    return PlayerValidationHelper::GetPlayerNameValidationError(field->Value()).empty();
}

bool PlayerNameField::Validate() {
    const std::string wrong = PlayerValidationHelper::GetPlayerNameValidationError(field->Value());
    field->SetOnError(!wrong.empty());
    // The check returns the key of a message, or an empty text for a valid name. The empty text
    // isn't looked up but passed on, which hides the label.
    ShowError(wrong.empty() ? wrong : engine::TextTable::Get().Find(wrong));
    return wrong.empty();
}

void PlayerNameField::ClearError() {
    field->SetOnError(false);
    ShowError({});
}

void PlayerNameField::ShowError(const std::string& text) {
    error->Owner()->SetActive(!text.empty());
    error->text = text;
}

}  // namespace framework
