#include "framework/alerts/toasts/NotificationAnimator.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Waits.h"
#include "engine/objects/Object.h"
#include "engine/tweens/Animate.h"

namespace framework {

namespace {

// In seconds.
constexpr float slide = 0.2f, stay = 2;
constexpr float shadowHeight = 14;

}  // namespace

void NotificationAnimator::Describe(engine::Archive& archive) { archive("onShow", onShow); }

void NotificationAnimator::DisableCanvas() { Owner()->Get<engine::CanvasGroup>()->alpha = 0; }

void NotificationAnimator::MoveTo(engine::Vec2 place) {
    engine::UiRect* rect = engine::UiRect::Of(*Owner());
    engine::StopTweens(rect);
    engine::Animate(rect, &engine::UiRect::position, place, slide).RealTime();
}

void NotificationAnimator::Animate() {
    if (std::exchange(animating, true))
        return;
    onShow.Raise();
    Start(ComeAndGo());
}

engine::Task<> NotificationAnimator::ComeAndGo() {
    Owner()->Get<engine::CanvasGroup>()->alpha = 1;
    MoveTo({});
    co_await engine::RealSeconds(stay);
    co_await Go(2 * slide);
}

engine::Task<> NotificationAnimator::Go(float seconds) {
    const engine::UiRect& rect = *engine::UiRect::Of(*Owner());
    MoveTo({rect.position.x, rect.Size().y + shadowHeight});
    co_await engine::RealSeconds(slide);
    DisableCanvas();
    co_await engine::RealSeconds(seconds - slide);
    animating = false;
    onHide.Raise();
}

void NotificationAnimator::FinishAnimateForced() {
    if (!animating)
        return;
    StopTasks();
    Start(Go(slide));
}

// An animation that was interrupted when the object was deactivated counts as finished.
void NotificationAnimator::OnEnable() {
    if (std::exchange(animating, false))
        onHide.Raise();
}

}  // namespace framework
