/*
 * Declares a router that takes presses, moves, releases and wheel turns of numbered pointers and
 * keeps a record of them between the calls.
 */
#pragma once

#include <memory>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "engine/touch/PointerEvent.h"

namespace engine {

class Object;
struct Topmost;

class PointerRouter {
public:
    PointerRouter(const Event<const PointerEvent&>& onPressing, const Event<const PointerEvent&>& onClicking)
        : onPressing(onPressing), onClicking(onClicking) {}

    void Press(int pointer, Vec2 position);
    void Move(int pointer, Vec2 position);
    void Release(int pointer, Vec2 position, bool cancelled);
    void Wheel(int pointer, Vec2 position, Vec2 notches);
    bool IsOverUi(int pointer) const;

private:
    struct Pointer {
        PointerEvent event;
        Ref<Object> body;
        Ref<Object> lastClicked;
        double lastClickTime = 0;
        bool isDown = false, overUi = false;
    };
    Pointer& Of(int pointer);
    void Hover(Pointer& pointer, const Topmost& found);
    void DragOn(Pointer& pointer);

    // Both events are held by reference, so they must outlive the router.
    const Event<const PointerEvent&>& onPressing;
    const Event<const PointerEvent&>& onClicking;
    // Every Pointer has an allocation of its own, so a Pointer& stays valid when the vector grows.
    std::vector<std::unique_ptr<Pointer>> pointers;
};

}  // namespace engine
