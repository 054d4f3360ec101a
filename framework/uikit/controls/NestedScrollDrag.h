#pragma once

#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace engine {
class ScrollView;
}

namespace framework {

// Takes the drags that a NestedScrollDrag beside it leaves to its element.
class INestedDragHelper {
public:
    virtual ~INestedDragHelper() = default;
    virtual void OnInitializePotentialDrag(engine::PointerEvent& event) = 0;
    virtual void OnBeginDrag(engine::PointerEvent& event) = 0;
    virtual void OnDrag(engine::PointerEvent& event) = 0;
    virtual void OnEndDrag(engine::PointerEvent& event) = 0;
};

// Hands them on to a scroll view.
class NestedScrollController : public engine::Component, public INestedDragHelper {
public:
    void Describe(engine::Archive& archive) override;

    engine::Ref<engine::ScrollView> scrollRect;

    void OnInitializePotentialDrag(engine::PointerEvent& event) override;
    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;
};

// A list within a page: a drag along the list moves it, one across moves the page. Each drag decides at its beginning.
class NestedScrollDrag : public engine::Component, public engine::DragHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    bool vertical = false, horizontal = false;  // which way the element itself moves

    void OnPotentialDrag(engine::PointerEvent& event) override;
    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;

private:
    void Pass(engine::PointerEvent& event, void (engine::DragHandler::*toParent)(engine::PointerEvent&),
              void (INestedDragHelper::*toHelper)(engine::PointerEvent&));

    engine::Ref<engine::Component> helper;  // an INestedDragHelper
    engine::Ref<engine::ScrollView> parentScrollRect;
    bool routeToParent = false;
};

}  // namespace framework
