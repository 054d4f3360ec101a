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

// A field that is being edited: keys and entered text go to it first.
class TextReceiver {
public:
    virtual ~TextReceiver() = default;
    virtual bool TakeKey(const RawInput& key) = 0;  // true: it was meant for the field alone
    virtual void TakeText(const RawInput& text) = 0;
};

// What fingers, mouse and keys do in this frame.
class Input {
public:
    static Input& Get();
    Input();
    ~Input();

    std::span<const Touch> Touches() const { return touches; }  // the mouse's left button counts as one
    Vec2 Pointer() const;                                       // the first touch, else the mouse
    bool AnyPressed() const { return anyPressed; }              // went down in this frame: any key or touch
    bool BackPressed() const { return backPressed; }            // the back key or Escape
    bool OverUi(int pointer) const;                             // false where a graphic shows the world
    bool multiTouch = true;                                     // false: a second finger is ignored until it lifts

    Ref<TextReceiver> editing;
    Event<const PointerEvent&> onPressing;  // a press is on its way to `hovered`: time to end what it interrupts
    Event<const PointerEvent&> onClicking;  // a click is on its way to `pressed`

private:
    void Take();  // in each frame
    void Handle(const RawInput& input);
    void Press(const RawInput& input);
    void Move(const RawInput& input);
    void End(int pointer, Vec2 position, bool cancelled);
    void Key(const RawInput& input);
    Touch* Find(int id);

    std::vector<Touch> touches;
    std::vector<int> ignored;  // fingers that came too many
    Vec2 mouse;
    bool anyPressed = false, backPressed = false;
    std::unique_ptr<PointerRouter> router;
    Subscription everyFrame;
};

}  // namespace engine
