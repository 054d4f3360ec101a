#include "framework/arena/gameserver/PlayerNameField.h"

#include "engine/base/Archive.h"
#include "engine/base/Text.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/InputField.h"
#include "framework/arena/gameserver/PlayerValidationHelper.h"

namespace framework {

void PlayerNameField::Describe(engine::Archive& archive) { archive.Needs("Field", field).Needs("Error", error); }

void PlayerNameField::OnCreate() {
    field->limit = PlayerValidationHelper::NicknameMaxLength;
    field->onChanged.Connect(this, [this](const std::string& text) {
        ShowError(PlayerValidationHelper::CounterOf(text));
        onChanged.Raise();
    });
    field->onEndEdit.Connect(this, [this](const std::string&) { onEndEdit.Raise(); });
}

std::string PlayerNameField::Value() const { return std::string(engine::Trimmed(field->Value())); }
void PlayerNameField::SetValue(const std::string& name) { field->SetValue(name, false); }
void PlayerNameField::Focus() { field->Focus(); }
void PlayerNameField::Unfocus() { field->Unfocus(); }

bool PlayerNameField::IsName() const {
    return PlayerValidationHelper::GetPlayerNameValidationError(field->Value()).empty();
}

bool PlayerNameField::Validate() {
    const std::string wrong = PlayerValidationHelper::GetPlayerNameValidationError(field->Value());
    ShowError(wrong.empty() ? wrong : engine::TextTable::Get().Find(wrong));
    return wrong.empty();
}

void PlayerNameField::ShowError(const std::string& text) {
    error->Owner()->SetActive(!text.empty());
    error->text = text;
}

}  // namespace framework
