#pragma once

#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace engine {
class ScrollView;
}

namespace framework {

// Receives the drags that a NestedScrollDrag doesn't pass to its parent.
class INestedDragHelper {
public:
    virtual ~INestedDragHelper() = default;
    virtual void OnInitializePotentialDrag(engine::PointerEvent& event) = 0;
    virtual void OnBeginDrag(engine::PointerEvent& event) = 0;
    virtual void OnDrag(engine::PointerEvent& event) = 0;
    virtual void OnEndDrag(engine::PointerEvent& event) = 0;
};

class NestedScrollController : public engine::Component, public INestedDragHelper {
public:
    void Describe(engine::Archive& archive) override;

    engine::Ref<engine::ScrollView> scrollRect;

    void OnInitializePotentialDrag(engine::PointerEvent& event) override;
    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;
};

// Lets a list scroll that is inside a scrolling page. A drag along the list moves the list, and a drag across it moves
// the page. The direction at the start of a drag decides.
class NestedScrollDrag : public engine::Component, public engine::DragHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    bool vertical = false, horizontal = false;  // the directions in which the element itself scrolls

    void OnPotentialDrag(engine::PointerEvent& event) override;
    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;

private:
    void Pass(engine::PointerEvent& event, void (engine::DragHandler::*toParent)(engine::PointerEvent&),
              void (INestedDragHelper::*toHelper)(engine::PointerEvent&));

    engine::Ref<engine::Component> helper;  // must be an INestedDragHelper
    engine::Ref<engine::ScrollView> parentScrollRect;
    bool routeToParent = false;
};

}  // namespace framework
