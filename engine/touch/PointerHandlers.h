#pragma once

#include "engine/base/Numbers.h"

namespace engine {

struct PointerEvent;

// A component receives touches by deriving from one of the classes below. If several components of an object do, all
// that are enabled are called in their order. A component that is disabled or destroyed during a touch receives no
// further calls, so undo the touch's effects in OnDisable.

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

// For objects that have a touch shape.
class BodyHandler {
public:
    virtual ~BodyHandler() = default;
    virtual void OnBodyPress(PointerEvent& event) {}
    virtual void OnBodyDrag(PointerEvent& event) {}
    virtual void OnBodyRelease(PointerEvent& event) {}
};

}  // namespace engine
