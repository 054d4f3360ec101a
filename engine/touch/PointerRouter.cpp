/*
 * Turns pointer positions into calls on the handlers of the objects beneath them. Hover keeps the
 * chain from the topmost object up through its ancestors, and a press, drag, click or wheel goes
 * to the nearest object in it with a fitting handler. Press chooses the pressed and dragged
 * objects, which then stay the receivers wherever the pointer goes, until a drag takes the press
 * away or Release clears both. Each pointer has its own state, which outlives the touch so that
 * double taps can be counted.
 */
#include "engine/touch/PointerRouter.h"

#include <algorithm>

#include "engine/canvas/Graphic.h"
#include "engine/core/Clock.h"
#include "engine/data/Log.h"
#include "engine/map/Camera.h"
#include "engine/objects/Object.h"
#include "engine/screen/Screen.h"
#include "engine/touch/PointerHandlers.h"
#include "engine/touch/Topmost.h"

namespace engine {

namespace {

constexpr float dragDistance = 10;      // pixels; a finger always moves a little, so shorter moves are no drag
constexpr float ordinaryDensity = 160;  // dots per inch; on denser screens a finger covers more pixels
constexpr double doubleTapSeconds = 0.3;

// Objects without an enabled handler of this kind are passed over, so the event reaches an
// ancestor that has one. Returns null if there is none.
template <class Handler>
Object* Nearest(const PointerEvent& event) {
    for (const Ref<Object>& object : event.hovered)
        if (object && object->IsActive())
            for (Component* component : object->Components())
                if (component->IsEnabled() && dynamic_cast<Handler*>(component))
                    return object.Get();
    return nullptr;
}

template <class Handler, class... More>
void Call(const Ref<Object>& object, void (Handler::*call)(PointerEvent&, More...), PointerEvent& event, More... more) {
    if (!object)
        return;
    std::vector<Ref<Component>> handlers;  // a copy, because handlers may add and remove components
    for (Component* component : object->Components())
        if (dynamic_cast<Handler*>(component))
            handlers.emplace_back(component);
    for (const Ref<Component>& handler : handlers) {
        // Checked before each call, because the handler before may have disabled or destroyed the
        // object or this component.
        if (!object || !object->IsActive() || !handler || !handler->IsEnabled())
            continue;
        try {
            (dynamic_cast<Handler*>(handler.Get())->*call)(event, more...);
        } catch (...) {
            // An exception is reported here, so the remaining handlers still get their call.
            ReportException("A touch on " + object->name);
        }
    }
}

}  // namespace

// Adds the pointer on first use. Each is allocated on its own, so a reference to one stays valid
// when a handler's call adds another.
PointerRouter::Pointer& PointerRouter::Of(int id) {
    for (const auto& pointer : pointers)
        if (pointer->event.pointer == id)
            return *pointer;
    pointers.push_back(std::make_unique<Pointer>());
    pointers.back()->event.pointer = id;
    return *pointers.back();
}

void PointerRouter::Hover(Pointer& pointer, const Topmost& found) {
    pointer.overUi = found.graphic && !found.graphic->showsWorld;
    std::vector<Ref<Object>> now;
    for (Object* at = found.graphic ? found.graphic->Owner() : nullptr; at; at = at->Parent())
        now.emplace_back(at);
    // The new chain is in place before the calls, so even OnExit sees it. Only differences are
    // reported: going from one button to another in the same panel doesn't leave the panel.
    const std::vector<Ref<Object>> before = std::exchange(pointer.event.hovered, now);
    const auto isIn = [](const std::vector<Ref<Object>>& list, const Ref<Object>& object) {
        return std::find(list.begin(), list.end(), object) != list.end();
    };
    for (const Ref<Object>& object : before)
        if (!isIn(now, object))
            Call(object, &HoverHandler::OnExit, pointer.event);
    for (const Ref<Object>& object : now)
        if (!isIn(before, object))
            Call(object, &HoverHandler::OnEnter, pointer.event);
}

void PointerRouter::Press(int id, Vec2 position) {
    Pointer& pointer = Of(id);
    // The last press had no release, so it is cancelled before its state is overwritten.
    if (pointer.isDown)
        Release(id, position, true);
    PointerEvent& event = pointer.event;
    event.position = event.pressPosition = position;
    event.delta = {};
    event.dragging = false;
    event.pressed = event.dragged = nullptr;
    pointer.isDown = true;

    const Topmost found = Topmost::At(position);
    event.camera = found.camera;
    pointer.body = found.body;
    Call(pointer.body, &BodyHandler::OnBodyPress, event);
    // Must come before the event is raised and the receivers are chosen, since both rely on the
    // new `hovered`.
    Hover(pointer, found);
    onPressing.Raise(event);

    event.pressed = Nearest<PressHandler>(event);
    // An object that handles only clicks must be remembered as well, because Release clicks
    // nothing but the pressed object.
    if (!event.pressed)
        event.pressed = Nearest<ClickHandler>(event);
    // The time runs from the last click to this press. Three quick taps on one object count 1, 2,
    // 3; after a pause of more than 0.3 seconds the count starts at 1 again.
    const bool again = event.pressed && event.pressed == pointer.lastClicked &&
                       Clock::Get().RealTime() - pointer.lastClickTime <= doubleTapSeconds;
    event.clicks = again ? event.clicks + 1 : 1;
    event.dragged = Nearest<DragHandler>(event);
    Call(event.pressed, &PressHandler::OnPress, event);
    Call(event.dragged, &DragHandler::OnPotentialDrag, event);
}

void PointerRouter::Move(int id, Vec2 position) {
    Pointer& pointer = Of(id);
    PointerEvent& event = pointer.event;
    event.delta = position - event.position;
    event.position = position;
    Hover(pointer, Topmost::At(position));
    // The mouse also moves without a pressed button, and then only hovers.
    if (!pointer.isDown)
        return;
    Call(pointer.body, &BodyHandler::OnBodyDrag, event);
    DragOn(pointer);
}

void PointerRouter::DragOn(Pointer& pointer) {
    PointerEvent& event = pointer.event;
    if (!event.dragged)
        return;
    if (!event.dragging) {
        // At 480 dots per inch the finger must move 10 * 3 = 30 pixels; at 160 or fewer, 10 are
        // enough.
        const float distance = dragDistance * std::max(1.0f, Screen::Get().density / ordinaryDensity);
        if (Distance(event.position, event.pressPosition) < distance)
            return;
        event.dragging = true;
        // The drag takes the press away from a different object, such as a button in a scrolling
        // list. It is released now, and with `pressed` empty it gets no click later. An object
        // that handles both keeps its press.
        if (event.pressed && event.pressed != event.dragged) {
            Call(event.pressed, &PressHandler::OnRelease, event);
            event.pressed = nullptr;
        }
        Call(event.dragged, &DragHandler::OnBeginDrag, event);
    }
    // The move that starts a drag is reported as a drag too, right after OnBeginDrag.
    Call(event.dragged, &DragHandler::OnDrag, event);
}

void PointerRouter::Release(int id, Vec2 position, bool cancelled) {
    Pointer& pointer = Of(id);
    if (!pointer.isDown)
        return;
    PointerEvent& event = pointer.event;
    // Brings hovering and dragging up to the final position, so that the click is judged by where
    // the pointer lifted. This needs `isDown` to be still set.
    if (!cancelled && position != event.position)
        Move(id, position);
    pointer.isDown = false;
    event.delta = {};

    Call(pointer.body, &BodyHandler::OnBodyRelease, event);
    pointer.body = nullptr;
    // A copy, so that the click test below still knows the object if a handler changes the event.
    const Ref<Object> pressed = event.pressed;
    Call(pressed, &PressHandler::OnRelease, event);
    // It is a click only if the pointer lifts over the pressed object or something inside it that
    // handles no clicks itself.
    if (!cancelled && pressed && pressed == Nearest<ClickHandler>(event)) {
        pointer.lastClicked = pressed;
        pointer.lastClickTime = Clock::Get().RealTime();
        onClicking.Raise(event);
        Call(pressed, &ClickHandler::OnClick, event);
    }
    // Comes after the release and the click, and `dragging` is still true during the call.
    if (event.dragging)
        Call(event.dragged, &DragHandler::OnEndDrag, event);
    event.dragging = false;
    event.pressed = event.dragged = nullptr;
    if (id >= 0)  // after it lifts, a finger no longer hovers over anything, but the mouse does
        Hover(pointer, Topmost());
}

void PointerRouter::Wheel(int id, Vec2 position, Vec2 notches) {
    Pointer& pointer = Of(id);
    pointer.event.position = position;
    // Looks anew at what is under the pointer, since the wheel can turn without a move before it.
    Hover(pointer, Topmost::At(position));
    Call(Ref<Object>(Nearest<WheelHandler>(pointer.event)), &WheelHandler::OnWheel, pointer.event, notches);
}

// Doesn't add an unknown pointer as Of would; such a pointer is over nothing.
bool PointerRouter::IsOverUi(int id) const {
    for (const auto& pointer : pointers)
        if (pointer->event.pointer == id)
            return pointer->overUi;
    return false;
}

}  // namespace engine
