#pragma once

#include "engine/objects/Component.h"
#include "engine/tweens/Tween.h"

namespace engine {
class UiRect;
}

namespace framework {

// While the phone's keyboard is open, one button stands in the place of the other.
class FixedCloseKeyboardButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

private:
    engine::Ref<engine::Object> closeKeyboardButton, closeButton;
    bool keyboardOpened = false;
};

// Comes a moment after the content was lifted above the keyboard, and stands where the screen's edge still is.
class FloatingCloseKeyboardButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnDestroy() override { appearing.Stop(); }

    void UpdatePosition(float verticalOffset);

private:
    engine::Ref<engine::UiRect> container;
    float appearTime = 0.2f;  // seconds
    engine::Tween appearing;
};

}  // namespace framework
