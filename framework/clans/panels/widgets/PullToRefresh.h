#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace engine {
class ScrollView;
}

namespace framework {
class PullToRefreshLoader;

// Hears for a PullToRefresh whether a finger is on the list.
class PullToRefreshHandler : public engine::Component, public engine::PressHandler, public engine::DragHandler {
public:
    void OnPress(engine::PointerEvent&) override { onPointerDown.Raise(); }
    void OnRelease(engine::PointerEvent&) override { onPointerUp.Raise(); }
    void OnBeginDrag(engine::PointerEvent&) override { onBeginDrag.Raise(); }
    void OnEndDrag(engine::PointerEvent&) override { onEndDrag.Raise(); }

    engine::Event<> onPointerDown, onPointerUp, onBeginDrag, onEndDrag;
};

// A list that is pulled past its end is loaded anew. Whoever loads it calls FinishRefresh, whatever came of it.
class PullToRefresh : public engine::Component {
public:
    enum class RefreshState { Default, OnRefresh, Refreshed };  // the last: it is done, but the finger still pulls

    static constexpr float baseReloadOffset = 75;

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDestroy() override { SetScroll(nullptr); }

    float reloadOffset = baseReloadOffset;  // how far, in canvas units
    bool upwards = false;                   // past its lower end: of a chat, where the newest stands

    engine::ScrollView* Scroll() const { return scroll.Get(); }
    void SetScroll(engine::ScrollView* next);  // none: nothing can be pulled
    bool OnRefresh() const { return state == RefreshState::OnRefresh; }
    void FinishRefresh();

    engine::Event<> onRefreshStarted;

private:
    void Prepare();
    void OnPressUp();
    void OnScroll();

    engine::Ref<engine::ScrollView> scroll;
    engine::Ref<PullToRefreshHandler> handler;
    engine::Ref<PullToRefreshLoader> loader;
    engine::Subscription scrolling;
    RefreshState state = RefreshState::Default;
    bool started = false, pressed = false;
};

}  // namespace framework
