#pragma once

#include "engine/base/Numbers.h"

namespace engine {

struct PointerEvent;

// A component takes part by deriving from one of these. Of an object all such components are called, in their order,
// while switched on. Who is switched off or ends in mid-touch hears nothing more: undo in OnDisable.

class PressHandler {
public:
    virtual ~PressHandler() = default;
    virtual void OnPress(PointerEvent& event) {}
    virtual void OnRelease(PointerEvent& event) {}
};

class ClickHandler {
public:
    virtual ~ClickHandler() = default;
    virtual void OnClick(PointerEvent& event) = 0;
};

class HoverHandler {
public:
    virtual ~HoverHandler() = default;
    virtual void OnEnter(PointerEvent& event) {}
    virtual void OnExit(PointerEvent& event) {}
};

// Public, so that whoever passes a drag on can call them.
class DragHandler {
public:
    virtual ~DragHandler() = default;
    virtual void OnPotentialDrag(PointerEvent& event) {}
    virtual void OnBeginDrag(PointerEvent& event) {}
    virtual void OnDrag(PointerEvent& event) {}
    virtual void OnEndDrag(PointerEvent& event) {}
};

class WheelHandler {
public:
    virtual ~WheelHandler() = default;
    virtual void OnWheel(PointerEvent& event, Vec2 notches) = 0;
};

// For touch shapes in the world.
class BodyHandler {
public:
    virtual ~BodyHandler() = default;
    virtual void OnBodyPress(PointerEvent& event) {}
    virtual void OnBodyDrag(PointerEvent& event) {}
    virtual void OnBodyRelease(PointerEvent& event) {}
};

}  // namespace engine
