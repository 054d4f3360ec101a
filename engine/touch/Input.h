#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "engine/touch/Touch.h"

namespace engine {

class PointerRouter;
struct PointerEvent;
struct RawInput;

// A text field that the player is editing. It receives keys and entered text before anything else does.
class TextReceiver {
public:
    virtual ~TextReceiver() = default;
    virtual bool TakeKey(const RawInput& key) = 0;  // true: the field used the key, so nothing else may react to it
    virtual void TakeText(const RawInput& text) = 0;
};

class Input {
public:
    static Input& Get();
    Input();
    ~Input();

    std::span<const Touch> Touches() const { return touches; }  // includes the mouse while its left button is down
    Vec2 Pointer() const;  // position of the first touch, or of the mouse if there is none
    bool AnyPressed() const { return anyPressed; }
    bool BackPressed() const { return backPressed; }
    bool OverUi(int pointer) const;  // false over a graphic that shows the world
    bool multiTouch = true;          // false: a second finger is ignored until it lifts

    Ref<TextReceiver> editing;
    // Raised before a press reaches its widget, so that handlers can end what the press interrupts. The event's
    // `pressed` isn't set yet, but `hovered` is.
    Event<const PointerEvent&> onPressing;
    Event<const PointerEvent&> onClicking;  // raised before the event's `pressed` object receives a click

private:
    void Take();
    void Handle(const RawInput& input);
    void Press(const RawInput& input);
    void Move(const RawInput& input);
    void End(int pointer, Vec2 position, bool cancelled);
    void Key(const RawInput& input);
    Touch* Find(int id);

    std::vector<Touch> touches;
    std::vector<int> ignored;
    Vec2 mouse;
    bool anyPressed = false, backPressed = false;
    std::unique_ptr<PointerRouter> router;
    Subscription everyFrame;
};

}  // namespace engine
