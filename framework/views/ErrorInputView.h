/*
 * Declares a component that shows an error at an input field. The error state and the message are
 * independent, so either can be set first.
 */
#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Object;
class Text;
}  // namespace engine

namespace framework {
class StateExtendedInputField;

class ErrorInputView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    // The default error color is a dark red: 141, 33 and 9 of 255.
    engine::Color titleNormalColor, titleErrorColor{0x8D / 255.0f, 0x21 / 255.0f, 0x09 / 255.0f, 1};

    bool IsError() const { return isError; }
    void SetError(bool on);
    // Doesn't make the message visible; SetError does that.
    void SetErrorMessage(const std::string& message);

private:
    engine::Ref<engine::Text> title, errorText;
    engine::Ref<StateExtendedInputField> inputField;
    engine::Ref<engine::Object> errorTextContainer;
    bool isError = false;
};

}  // namespace framework
