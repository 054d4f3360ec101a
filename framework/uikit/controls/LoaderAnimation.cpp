#include "framework/uikit/controls/LoaderAnimation.h"

#include <cmath>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/core/Waits.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"

namespace framework {

using engine::Ease;
using engine::RealSeconds;

namespace {

constexpr float slow = 0.6f, fast = 0.3f, quarterTurn = 0.15f;

void FadeTo(engine::Graphic* graphic, float alpha, float seconds, Ease ease = Ease::OutQuad) {
    engine::Fade(graphic, alpha, seconds).With(ease).RealTime();
}
void FadeTo(engine::CanvasGroup* group, float alpha, float seconds, Ease ease = Ease::OutQuad) {
    engine::Animate(group, &engine::CanvasGroup::alpha, alpha, seconds).With(ease).RealTime();
}

}  // namespace

void LoaderAnimation::Describe(engine::Archive& archive) {
    archive("content", content)("button", button)("loadingIndicator", loadingIndicator);
}

void LoaderAnimation::SetAlpha(engine::CanvasGroup* group, float alpha) {
    if (group)
        group->alpha = alpha;
}

void LoaderAnimation::SetAlpha(engine::Button* button, float alpha) {
    if (button && button->target)
        button->target->color.a = alpha;
}

void LoaderAnimation::SetAlpha(engine::Image* image, float alpha) {
    if (image)
        image->color.a = alpha;
}

engine::Graphic* LoaderAnimation::ButtonPicture() const { return button ? button->target.Get() : nullptr; }

void LoaderAnimation::StartLoadingAnimation(foundation::Block<> onShown) {
    if (std::exchange(LoadingStarted, true))
        return;
    shown = false;
    Start(ShowWheel(std::move(onShown)));
}

engine::Task<> LoaderAnimation::ShowWheel(foundation::Block<> onShown) {
    FadeTo(content.Get(), 0, slow);
    for (const engine::Ref<engine::Image>& mark : Results())
        FadeTo(mark.Get(), 0, slow);
    co_await RealSeconds(slow);
    Start(Spin());
    co_await RealSeconds(quarterTurn);
    FadeTo(loadingIndicator.Get(), 1, slow);
    co_await RealSeconds(slow);
    shown = true;
    onShown();
}

engine::Task<> LoaderAnimation::Spin() {
    while (loadingIndicator) {
        engine::Object* wheel = loadingIndicator->Owner();
        const long turn = std::lround(wheel->LocalTurn()) % 360;
        const Ease ease = turn == 0 ? Ease::InQuad : turn == 90 ? Ease::OutQuad : Ease::Linear;
        engine::TurnBy(wheel, -90, quarterTurn).With(ease).RealTime();
        co_await RealSeconds(quarterTurn);
    }
}

void LoaderAnimation::Stop(float pauseTime, engine::Ref<engine::Image> result, OnStoppedBehaviour behaviour,
                           foundation::Block<> onStopped) {
    if (LoadingStarted && !std::exchange(loadingStopping, true))
        Start(ShowResult(pauseTime, result, behaviour, std::move(onStopped)));
}

engine::Task<> LoaderAnimation::ShowResult(float pauseTime, engine::Ref<engine::Image> result,
                                           OnStoppedBehaviour behaviour, foundation::Block<> onStopped) {
    co_await engine::Until([this] { return shown; });  // the answer may come before the wheel is fully visible
    if (pauseTime > 0)
        co_await RealSeconds(pauseTime);
    FadeTo(loadingIndicator.Get(), 0, fast);
    co_await RealSeconds(fast);
    if (result) {
        FadeTo(result.Get(), 1, fast, Ease::InQuad);
        co_await RealSeconds(2 * fast);
        if (behaviour != OnStoppedBehaviour::ShowIndicator) {
            const bool returns = behaviour == OnStoppedBehaviour::Reset;
            FadeTo(result.Get(), 0, fast);
            FadeTo(ButtonPicture(), returns ? 1 : 0, fast, returns ? Ease::InQuad : Ease::OutQuad);
            if (returns)
                FadeTo(content.Get(), 1, fast, Ease::InQuad);
            co_await RealSeconds(fast);
        }
    } else {
        co_await RealSeconds(fast);
        FadeTo(content.Get(), 1, fast);
        co_await RealSeconds(fast / 2);
    }
    LoadingStarted = loadingStopping = false;
    onStopped();
}

void LoaderAnimation::ResetState() {
    StopTasks();
    std::vector<engine::Ref<engine::Image>> marks = Results();
    marks.push_back(loadingIndicator);
    for (const engine::Ref<engine::Image>& mark : marks)
        if (mark) {
            engine::StopTweens(mark.Get());
            engine::StopTweens(mark->Owner());
            SetAlpha(mark.Get(), 0);
        }
    engine::StopTweens(ButtonPicture());
    SetAlpha(button.Get(), 1);
    engine::StopTweens(content.Get());
    SetAlpha(content.Get(), 1);
    LoadingStarted = loadingStopping = false;
}

}  // namespace framework
