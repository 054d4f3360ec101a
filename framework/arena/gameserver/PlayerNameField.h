#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace framework {
class StateExtendedInputField;

class PlayerNameField : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    std::string Value() const;  // without spaces at the ends
    void SetValue(const std::string& name);
    void Focus();
    void Unfocus();
    bool IsName() const;
    void ClearError();
    bool Validate();  // false: the name isn't valid, and the field shows why

    engine::Event<> onChanged, onEndEdit;

private:
    void ShowError(const std::string& text);

    engine::Ref<StateExtendedInputField> field;
    engine::Ref<engine::Text> error;
};

}  // namespace framework
