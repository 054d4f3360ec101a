#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace engine {
class ScrollView;
}

namespace framework {
class PullToRefreshLoader;

class PullToRefreshHandler : public engine::Component, public engine::PressHandler, public engine::DragHandler {
public:
    void OnPress(engine::PointerEvent&) override { onPointerDown.Raise(); }
    void OnRelease(engine::PointerEvent&) override { onPointerUp.Raise(); }
    void OnBeginDrag(engine::PointerEvent&) override { onBeginDrag.Raise(); }
    void OnEndDrag(engine::PointerEvent&) override { onEndDrag.Raise(); }

    engine::Event<> onPointerDown, onPointerUp, onBeginDrag, onEndDrag;
};

// Reloads a list when the player pulls it past its upper end, or the lower one if `upwards` is set. The code that loads
// the list must call FinishRefresh, also after a failure.
class PullToRefresh : public engine::Component {
public:
    // Refreshed: the list is loaded, but the finger still pulls
    enum class RefreshState { Default, OnRefresh, Refreshed };

    static constexpr float baseReloadOffset = 75;

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDestroy() override { SetScroll(nullptr); }

    float reloadOffset = baseReloadOffset;  // how far the list must be pulled, in canvas units
    // true: the player pulls at the lower end, as in a chat, where the newest messages are at the bottom
    bool upwards = false;

    engine::ScrollView* Scroll() const { return scroll.Get(); }
    void SetScroll(engine::ScrollView* next);  // null: nothing can be pulled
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
