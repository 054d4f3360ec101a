/*
 * An input field with a separate look for the empty, filled, active and error states. The error
 * flag stays set until SetOnError(false); typing doesn't clear it here.
 */
#pragma once

#include <memory>

#include "framework/uikit/controls/InputFields.h"

namespace engine {
struct Sprite;
}

namespace framework {

class StateExtendedInputField : public SubmitableInputField {
public:
    enum class FieldState { Undefined = -1, Empty, Filled, Error, Active };
    struct Look {
        void Describe(engine::Archive& archive);

        std::shared_ptr<const engine::Sprite> background;  // null: the current picture stays
        engine::Color fieldColor, hintColor;
    };

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    // Text and focus can change without a call to this class, so they are polled.
    void OnUpdate() override { UpdateVisualState(); }

    Look empty{{}, {0.976f, 0.976f, 0.976f, 1}, hint}, filled{{}, {}, hint}, active{{}, {}, hint};
    Look error{{}, {}, {0x8D / 255.0f, 0x21 / 255.0f, 0x09 / 255.0f, 1}};

    bool IsOnError() const { return isOnError; }
    void SetOnError(bool on);
    void UpdateVisualState();

private:
    // The looks above can use this constant, because default member initializers see the whole
    // class.
    static constexpr engine::Color hint{0xAC / 255.0f, 0xB6 / 255.0f, 0xB3 / 255.0f, 1};

    bool isOnError = false;
    FieldState currentState = FieldState::Undefined;
};

}  // namespace framework
