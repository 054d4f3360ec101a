#pragma once

#include "engine/objects/Component.h"
#include "engine/tweens/Tween.h"

namespace engine {
class UiRect;
}

namespace framework {

// While the phone's keyboard is open, the panel's close button is hidden, and a button that closes the keyboard takes
// its place.
class FixedCloseKeyboardButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

private:
    engine::Ref<engine::Object> closeKeyboardButton, closeButton;
    bool keyboardOpened = false;
};

// A button that closes the keyboard. It stays on the screen when the keyboard pushes the content up.
class FloatingCloseKeyboardButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnDestroy() override { appearing.Stop(); }

    void UpdatePosition(float verticalOffset);

private:
    engine::Ref<engine::UiRect> container;
    float appearTime = 0.2f;  // seconds until the button appears
    engine::Tween appearing;
};

}  // namespace framework
