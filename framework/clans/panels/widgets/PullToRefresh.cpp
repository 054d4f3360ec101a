/*
 * Measures how far a list is pulled past its end and raises onRefreshStarted when the pull reaches
 * reloadOffset while a finger is down. SetScroll leaves the old list and binds the new one through
 * Prepare, which adds a handler to it to learn of presses and drags. FinishRefresh ends the
 * OnRefresh state, in which further pulls are ignored.
 */
#include "framework/clans/panels/widgets/PullToRefresh.h"

#include <algorithm>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/ScrollView.h"
#include "framework/clans/panels/widgets/PullToRefreshLoader.h"

namespace framework {

void PullToRefresh::Describe(engine::Archive& archive) {
    archive("scroll", scroll)("reloadOffset", reloadOffset)("upwards", upwards);
}

void PullToRefresh::OnStart() {
    started = true;
    if (scroll)
        Prepare();
}

void PullToRefresh::SetScroll(engine::ScrollView* next) {
    scrolling.End();
    engine::Destroy(handler.Get());
    if (loader)
        loader->OnFinishRefresh();
    handler = nullptr;
    loader = nullptr;
    scroll = next;
    // Before OnStart the list is just stored, and OnStart prepares it.
    if (scroll && started)
        Prepare();
}

void PullToRefresh::Prepare() {
    scrolling = scroll->onChanged.Subscribe([this](engine::Vec2) { OnScroll(); });
    handler = scroll->Owner()->Add<PullToRefreshHandler>();
    for (engine::Event<>* down : {&handler->onPointerDown, &handler->onBeginDrag})
        down->Connect(this, [this] { pressed = true; });
    for (engine::Event<>* up : {&handler->onPointerUp, &handler->onEndDrag})
        up->Connect(this, &PullToRefresh::OnPressUp);
    const auto loaders = scroll->Owner()->GetBelow<PullToRefreshLoader>();
    loader = loaders.empty() ? nullptr : loaders.front();
}

void PullToRefresh::OnPressUp() {
    // A release and the end of a drag both come here; whichever is first does the work.
    if (!std::exchange(pressed, false))
        return;
    if (state == RefreshState::Refreshed)
        state = RefreshState::Default;
    if (loader)
        loader->SetRefreshReady(0);
}

void PullToRefresh::OnScroll() {
    if (!pressed || state != RefreshState::Default)
        return;
    const float pull = scroll->Beyond().y * (upwards ? -1.0f : 1.0f);
    // The loader stays at 0 for the first half of the pull: with an offset of 75, a pull of 37.5
    // gives 0, 56.25 gives 0.5 and 75 gives 1.
    if (loader)
        loader->SetRefreshReady(reloadOffset == 0 ? 0 : std::clamp(pull / reloadOffset * 2 - 1, 0.0f, 1.0f));
    if (pull < reloadOffset)
        return;
    state = RefreshState::OnRefresh;
    if (loader)
        loader->OnStartRefresh();
    onRefreshStarted.Raise();
}

void PullToRefresh::FinishRefresh() {
    if (!OnRefresh())
        return;
    // While the finger is still down, Refreshed keeps the same pull from starting a second
    // refresh; OnPressUp then returns to Default.
    state = pressed ? RefreshState::Refreshed : RefreshState::Default;
    if (loader)
        loader->OnFinishRefresh();
}

}  // namespace framework
