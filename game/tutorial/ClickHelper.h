#pragma once

#include <algorithm>

#include "engine/base/Event.h"
#include "engine/objects/Object.h"
#include "engine/touch/Input.h"
#include "engine/touch/PointerEvent.h"
#include "engine/touch/PointerHandlers.h"

namespace game {

// Tells a lesson when the player taps an object.
class ClickHelper : public engine::Component, public engine::PressHandler, public engine::BodyHandler {
public:
    bool IsUsePointerDown = false;  // for widgets; true: a tap counts when the finger presses, false: when it is lifted
    engine::Event<> onClick;

    void OnPress(engine::PointerEvent& event) override { Tell(event, true); }
    void OnRelease(engine::PointerEvent& event) override { Tell(event, false); }
    void OnBodyPress(engine::PointerEvent& event) override {
        if (!engine::Input::Get().OverUi(event.pointer))
            onClick.Raise();
    }

private:
    void Tell(const engine::PointerEvent& event, bool isDown) {
        if (isDown == IsUsePointerDown && !event.dragging && std::ranges::count(event.hovered, engine::Ref(Owner())))
            onClick.Raise();
    }
};

}  // namespace game
