#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace framework {
class StateExtendedInputField;

// Where a player writes his name. It tells how many letters he has left, and what is wrong.
class PlayerNameField : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    std::string Value() const;  // without blanks around it
    void SetValue(const std::string& name);
    void Focus();
    void Unfocus();
    bool IsName() const;
    void ClearError();
    bool Validate();  // false: it is no name, and he sees why

    engine::Event<> onChanged, onEndEdit;

private:
    void ShowError(const std::string& text);

    engine::Ref<StateExtendedInputField> field;
    engine::Ref<engine::Text> error;
};

}  // namespace framework
