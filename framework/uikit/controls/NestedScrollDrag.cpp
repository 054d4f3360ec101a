#include "framework/uikit/controls/NestedScrollDrag.h"

#include <cmath>

#include "engine/base/Archive.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/touch/PointerEvent.h"
#include "engine/widgets/ScrollView.h"

namespace framework {

using engine::DragHandler;
using engine::PointerEvent;

void NestedScrollController::Describe(engine::Archive& archive) { archive("scrollRect", scrollRect); }

void NestedScrollController::OnInitializePotentialDrag(PointerEvent& event) {
    if (scrollRect)
        scrollRect->OnPotentialDrag(event);
}
void NestedScrollController::OnBeginDrag(PointerEvent& event) {
    if (scrollRect)
        scrollRect->OnBeginDrag(event);
}
void NestedScrollController::OnDrag(PointerEvent& event) {
    if (scrollRect)
        scrollRect->OnDrag(event);
}
void NestedScrollController::OnEndDrag(PointerEvent& event) {
    if (scrollRect)
        scrollRect->OnEndDrag(event);
}

void NestedScrollDrag::Describe(engine::Archive& archive) { archive("vertical", vertical)("horizontal", horizontal); }

void NestedScrollDrag::OnStart() {
    helper = dynamic_cast<engine::Component*>(Owner()->Get<INestedDragHelper>());
    parentScrollRect = Owner()->GetAbove<engine::ScrollView>();
}

void NestedScrollDrag::OnPotentialDrag(PointerEvent& event) {
    for (const bool toParent : {true, false}) {
        routeToParent = toParent;
        Pass(event, &DragHandler::OnPotentialDrag, &INestedDragHelper::OnInitializePotentialDrag);
    }
}

void NestedScrollDrag::OnBeginDrag(PointerEvent& event) {
    const engine::Vec2 way = event.position - event.pressPosition;
    const float across = std::abs(way.x), along = std::abs(way.y);
    routeToParent = (!horizontal && across > along) || (!vertical && across < along);
    Pass(event, &DragHandler::OnBeginDrag, &INestedDragHelper::OnBeginDrag);
}

void NestedScrollDrag::OnDrag(PointerEvent& event) { Pass(event, &DragHandler::OnDrag, &INestedDragHelper::OnDrag); }

void NestedScrollDrag::OnEndDrag(PointerEvent& event) {
    Pass(event, &DragHandler::OnEndDrag, &INestedDragHelper::OnEndDrag);
    routeToParent = false;
}

void NestedScrollDrag::Pass(PointerEvent& event, void (DragHandler::*toParent)(PointerEvent&),
                            void (INestedDragHelper::*toHelper)(PointerEvent&)) {
    if (routeToParent) {
        if (!parentScrollRect)
            return;
        // The parent's object can have several drag handlers besides its scroll view, and all of them get the drag.
        for (engine::Component* component : parentScrollRect->Owner()->Components())
            if (auto* taker = dynamic_cast<DragHandler*>(component))
                (taker->*toParent)(event);
    } else if (auto* taker = dynamic_cast<INestedDragHelper*>(helper.Get())) {
        (taker->*toHelper)(event);
    }
}

}  // namespace framework
